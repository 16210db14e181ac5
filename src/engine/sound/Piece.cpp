/*
 * Turns the description of a clip into notes with times in seconds. The constructor checks the
 * values, then either makes the single note of an effect or lets ReadSong go through the song,
 * with a BarReader for each line of bars. These work in beats and append to one shared list; the
 * constructor then applies the swing, converts to seconds, finds the length and sorts. Whatever is
 * wrong ends in Fail, and Piece::Of puts the file's name before the reason.
 */
#include "engine/sound/Piece.h"

#include "engine/data/Asset.h"
#include "engine/sound/NoteName.h"

#include <fmt/format.h>
#include <stdexcept>

namespace {

[[noreturn]] void Fail(std::string reason) { throw std::runtime_error(std::move(reason)); }

// What can't be played must not reach the thread that makes the clips: nobody would hear of it there.
void CheckTones(const std::vector<Tone>& tones) {
  constexpr float kHighest = 20000;  // Hz
  for (const Tone& tone : tones) {
    for (const auto& [key, seconds] : {std::pair{"at", tone.at},
                                       {"length", tone.length},
                                       {"attack", tone.attack},
                                       {"decay", tone.decay},
                                       {"release", tone.release}})
      if (seconds < 0) Fail(fmt::format("'{}' is {}, but a time is never below 0", key, seconds));
    for (const float hz : tone.pitch)
      if (hz <= 0 || hz > kHighest) Fail(fmt::format("'pitch' is {}, but no ear hears that", hz));
  }
}

void Check(const SoundDescription& description) {
  for (const auto& [key, value] : {std::pair{"tempo", description.tempo}, {"beats", description.beats}})
    if (value <= 0) Fail(fmt::format("'{}' is {}, but must be above 0", key, value));
  CheckTones(description.tones);
  for (const auto& [name, instrument] : description.instruments) {
    CheckTones(instrument.tones);
    if (instrument.strum < 0) Fail(fmt::format("'strum' is {}, but a time is never below 0", instrument.strum));
  }
}

std::string_view Trimmed(std::string_view text) {
  while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
  while (!text.empty() && text.back() == ' ') text.remove_suffix(1);
  return text;
}

// Reads "| C5 - E5+G5 . | x [x x] x x! |". Between two bar lines the steps share the bar's beats evenly, and so do
// those in brackets the step that they stand for. A dash holds the note before it, a dot is a rest, x is a beat of a
// drum, % is the bar before again, and ! is louder. Times are in beats.
class BarReader {
 public:
  BarReader(const SoundDescription& score, std::size_t instrument, float strum, std::vector<Piece::Note>& notes)
      : m_score(score), m_instrument(instrument), m_strum(strum), m_notes(notes) {}

  float Read(std::string_view bars, float at) {
    // The last bar with its % already replaced, so several % in a row repeat the same one. A %
    // with no bar before it fails as an empty bar.
    std::string_view before;
    for (bars = Trimmed(bars); !bars.empty(); bars = Trimmed(bars)) {
      if (bars.front() != '|') Fail(fmt::format("a bar line is missing before '{}'", bars));
      bars.remove_prefix(1);
      std::string_view bar = Trimmed(bars.substr(0, bars.find('|')));
      // Stops in front of the next bar line, which both closes this bar and opens the following
      // one.
      bars.remove_prefix(std::min(bars.find('|'), bars.size()));
      // This takes no time, so a silent bar needs a dot.
      if (bar.empty()) continue;  // after the last line
      if (bar == "%") bar = before;
      ReadSteps(bar, at, m_score.beats);
      at += m_score.beats;
      before = bar;
    }
    return at;
  }

 private:
  // In a bar of 4 beats, "C5 [D5 E5]" has two steps of 2 beats, and the brackets split theirs
  // again: the notes start at 0, 2 and 3.
  void ReadSteps(std::string_view text, float at, float length) {
    std::vector<std::string_view> steps;
    int depth = 0;
    // Goes one past the end, so that the last step is added without a space after it.
    for (std::size_t i = 0, start = 0; i <= text.size(); ++i) {
      if (i < text.size()) depth += text[i] == '[' ? 1 : text[i] == ']' ? -1 : 0;
      if (i < text.size() && (text[i] != ' ' || depth > 0)) continue;
      if (i > start) steps.push_back(text.substr(start, i - start));
      start = i + 1;
    }
    if (depth != 0 || steps.empty()) Fail(fmt::format("the brackets don't match in '{}'", text));
    length /= static_cast<float>(steps.size());
    for (std::size_t i = 0; i < steps.size(); ++i) ReadStep(steps[i], at + static_cast<float>(i) * length, length);
  }

  void ReadStep(std::string_view step, float at, float length) {
    if (step.front() == '[' && step.back() == ']') return ReadSteps(step.substr(1, step.size() - 2), at, length);
    if (step == "-") {
      // Lengthens all notes of a held chord. After a rest there are none from m_held on, and the
      // rest just goes on.
      for (std::size_t i = m_held; i < m_notes.size(); ++i) m_notes[i].length += length;
      return;
    }
    m_held = m_notes.size();
    if (step == ".") return;
    const bool loud = step.back() == '!';
    if (loud) step.remove_suffix(1);
    // Looked up after the ! is gone, so that a named chord can be loud as well.
    if (const auto chord = m_score.chords.find(std::string(step)); chord != m_score.chords.end()) step = chord->second;
    // The notes of a chord start m_strum beats apart and keep the same length, so the later ones
    // also end later.
    for (; !step.empty(); at += m_strum) {
      const std::string_view name = step.substr(0, step.find('+'));
      step.remove_prefix(std::min(name.size() + 1, step.size()));
      const auto hz = name == "x" ? 440.0f : NoteHz(name);
      if (!hz) Fail(fmt::format("'{}' is no note", name));
      m_notes.push_back({m_instrument, *hz, length, at, loud ? 1.0f : 0.75f});
    }
  }

  const SoundDescription& m_score;
  std::size_t m_instrument;
  float m_strum;
  std::vector<Piece::Note>& m_notes;
  std::size_t m_held = 0;  // the first note of the last step
};

// The notes of a score in the order in which they are written, with their times in beats.
float ReadSong(const SoundDescription& score, std::vector<Piece::Note>& notes) {
  float at = 0;
  for (const std::vector<std::string>& together : score.song) {
    std::vector<std::pair<std::size_t, std::string_view>> lines;
    for (const std::string& name : together) {
      const auto part = score.parts.find(name);
      if (part == score.parts.end()) Fail(fmt::format("there is no part '{}'", name));
      for (const auto& [player, bars] : part->second) {
        const auto instrument = score.instruments.find(player);
        if (instrument == score.instruments.end()) Fail(fmt::format("there is no instrument '{}'", player));
        // The place in the map serves as the instrument's index, since the constructor copies the
        // instruments in the same order.
        lines.emplace_back(std::distance(score.instruments.begin(), instrument), bars);
      }
    }
    // Short lines are played again until the longest is through.
    const auto play = [&](std::size_t instrument, std::string_view bars, float from) {
      const float strum = std::next(score.instruments.begin(), static_cast<int>(instrument))->second.strum;
      // From seconds to beats: 0.05 seconds at tempo 120 are 0.1 beats.
      return BarReader(score, instrument, strum * score.tempo / 60, notes).Read(bars, from);
    };
    float end = at;
    std::vector<float> ends;
    for (const auto& [instrument, bars] : lines) end = std::max(end, ends.emplace_back(play(instrument, bars, at)));
    for (std::size_t i = 0; i < lines.size(); ++i)
      while (ends[i] < end) {
        const float next = play(lines[i].first, lines[i].second, ends[i]);
        // Beside a line of 8 beats, one of 4 is played twice, but one of 3 would end at 9 and
        // fails. A line without bars gets no further and would repeat for ever.
        if (next <= ends[i] || next > end) Fail(fmt::format("these bars don't fill their part: '{}'", lines[i].second));
        ends[i] = next;
      }
    at = end;
  }
  return at;
}

}  // namespace

Piece::Piece(const SoundDescription& description)
    : beat(60 / description.tempo), level(description.level), loop(description.loop) {
  Check(description);
  if (description.song.empty()) {
    instruments.push_back({.tones = description.tones, .room = description.room});
    notes.push_back({.instrument = 0, .hz = 440, .length = 0, .at = 0, .volume = 1});
  } else {
    for (const auto& [name, instrument] : description.instruments) instruments.push_back(instrument);
    length = beat * ReadSong(description, notes);
    for (Note& note : notes) {
      // With a swing of 0.2, a note at 0.5 of a beat moves to 0.6 and one at 0.75 to 0.8, while
      // whole beats stay where they are. Only the starts move; the lengths are merely converted.
      const float whole = std::floor(note.at), share = note.at - whole, late = description.swing;
      note.at = beat * (whole + (share < 0.5f ? share * (1 + late) : share + late * (1 - share)));
      note.length *= beat;
    }
  }

  // A score that loops has its length; anything else is as long as it sounds.
  if (!loop || description.song.empty())
    for (const Note& note : notes)
      for (const Instrument& instrument = instruments[note.instrument]; const Tone& tone : instrument.tones) {
        // A looping effect leaves the release out of its length, and the recording lays what runs
        // past the end over the start. Without a loop, an instrument with room gets time for the
        // walls to fall silent.
        const float fading = loop ? -tone.release : instrument.room > 0 ? kRoomSeconds : 0;
        length = std::max(length, note.at + tone.Seconds(note.length) + fading);
      }
  if (length <= 0) Fail("there is nothing to hear");
  // Has to wait until the score is read, because a dash finds its notes by the order in which they
  // were written. The recording reuses the samples of equal neighbours.
  std::ranges::sort(notes);
}

Piece Piece::Of(const std::string& clipName) {
  const std::string music = "music/" + clipName;
  // Music wins when both folders have the name.
  const std::string file = records::AssetExists(music) ? music : "sounds/" + clipName;
  const auto description = ReadAsset<SoundDescription>(file);
  try {
    return Piece(description);
  } catch (const std::exception& error) {
    Fail(fmt::format("{}.json: {}", file, error.what()));
  }
}
