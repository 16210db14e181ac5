#include "engine/sound/Piece.h"

#include "engine/maths/Maths.h"
#include "engine/program/Folders.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <fstream>
#include <map>
#include <stdexcept>

using nlohmann::json;

namespace {

[[noreturn]] void Fail(std::string text) { throw std::runtime_error(std::move(text)); }

float NoteHz(std::string_view name) {
  static constexpr std::string_view kLetters = "C D EF G A B";
  const std::size_t semitone = name.empty() ? std::string_view::npos : kLetters.find(name[0]);
  const std::size_t sharp = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 1 : 0;
  if (semitone == std::string_view::npos || name[0] == ' ' || name.size() != 2 + sharp || !std::isdigit(name.back()))
    Fail(fmt::format("'{}' is no note", name));
  const int shift = sharp == 0 ? 0 : name[1] == '#' ? 1 : -1;
  const int steps = static_cast<int>(semitone) + shift + 12 * (name.back() - '4') - 9;  // above A4
  return 440 * std::exp2(static_cast<float>(steps) / 12);
}

// --- Settings by name ---

template <class Record>
using Numbers = std::map<std::string, float Record::*>;

const Numbers<Tone> kToneNumbers{
    {"volume", &Tone::volume},       {"at", &Tone::at},
    {"length", &Tone::length},       {"glide", &Tone::glide},
    {"vibrato", &Tone::vibrato},     {"vibratoSpeed", &Tone::vibratoSpeed},
    {"detune", &Tone::detune},       {"attack", &Tone::attack},
    {"decay", &Tone::decay},         {"sustain", &Tone::sustain},
    {"release", &Tone::release},     {"tremolo", &Tone::tremolo},
    {"tremoloSpeed", &Tone::tremoloSpeed}, {"ratio", &Tone::ratio},
    {"amount", &Tone::amount},       {"fading", &Tone::fading},
    {"resonance", &Tone::resonance}, {"drive", &Tone::drive}};
const std::map<std::string, std::vector<float> Tone::*> kToneLists{
    {"pitch", &Tone::pitch}, {"bend", &Tone::bend}, {"lowpass", &Tone::lowpass}, {"highpass", &Tone::highpass}};
const std::map<std::string, Tone::Wave> kWaves{
    {"sine", Tone::Wave::Sine}, {"triangle", Tone::Wave::Triangle}, {"square", Tone::Wave::Square},
    {"saw", Tone::Wave::Saw},   {"noise", Tone::Wave::Noise},       {"pluck", Tone::Wave::Pluck}};
const Numbers<Instrument> kInstrumentNumbers{
    {"volume", &Instrument::volume}, {"pan", &Instrument::pan},   {"room", &Instrument::room},
    {"echo", &Instrument::echo},     {"pump", &Instrument::pump}, {"strum", &Instrument::strum}};

std::vector<float> ReadList(const json& value) {
  std::vector<float> list;
  for (const json& entry : value.is_array() ? value : json::array({value}))
    list.push_back(entry.is_string() ? NoteHz(entry.get<std::string>()) : entry.get<float>());
  if (list.empty()) Fail("a list without values");
  return list;
}

Tone ReadTone(const json& description) {
  Tone tone;
  for (const auto& [key, value] : description.items()) {
    if (const auto number = kToneNumbers.find(key); number != kToneNumbers.end())
      tone.*number->second = value.get<float>();
    else if (const auto list = kToneLists.find(key); list != kToneLists.end())
      tone.*list->second = ReadList(value);
    else if (const auto wave = key == "wave" ? kWaves.find(value.get<std::string>()) : kWaves.end(); wave != kWaves.end())
      tone.wave = wave->second;
    else
      Fail(fmt::format("a tone has no {} {}", key, value.dump()));
  }
  return tone;
}

bool ReadSetting(const std::string& key, const json& value, Instrument& instrument) {
  if (key == "tones")
    for (const json& tone : value) instrument.tones.push_back(ReadTone(tone));
  else if (const auto number = kInstrumentNumbers.find(key); number != kInstrumentNumbers.end())
    instrument.*number->second = value.get<float>();
  else
    return false;
  return true;
}

// --- Bars of notes ---

// "| C5 - E5+G5 . | x [x x] x x! |": between two bar lines the steps share the bar's beats evenly, and so do those
// in brackets the step that they stand for. A dash holds the note before it, a dot is a rest, % is the bar before
// again, and ! is louder.
class Bars {
 public:
  Bars(std::size_t instrument, float beatsInBar, std::vector<Piece::Note>& notes)
      : m_instrument(instrument), m_beats(beatsInBar), m_notes(notes) {}

  // Times are in beats.
  float Read(std::string_view text, float at) {
    std::string_view before;
    while (!(text = Trimmed(text)).empty()) {
      if (text.front() != '|') Fail(fmt::format("a bar line is missing before '{}'", text));
      text.remove_prefix(1);
      std::string_view bar = Trimmed(text.substr(0, text.find('|')));
      text.remove_prefix(std::min(text.find('|'), text.size()));
      if (bar.empty()) continue;  // the line at the end
      if (bar == "%") bar = before;
      Steps(bar, at, m_beats);
      before = bar;
      at += m_beats;
    }
    return at;
  }

 private:
  static std::string_view Trimmed(std::string_view text) {
    while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
    while (!text.empty() && text.back() == ' ') text.remove_suffix(1);
    return text;
  }

  void Steps(std::string_view text, float at, float length) {
    std::vector<std::string_view> steps;
    int depth = 0;
    for (std::size_t i = 0, start = 0; i <= text.size(); ++i) {
      if (i < text.size()) depth += text[i] == '[' ? 1 : text[i] == ']' ? -1 : 0;
      if (i < text.size() && (text[i] != ' ' || depth > 0)) continue;
      if (i > start) steps.push_back(text.substr(start, i - start));
      start = i + 1;
    }
    if (depth != 0) Fail(fmt::format("a bracket is missing in '{}'", text));
    length /= static_cast<float>(steps.size());
    for (const std::string_view step : steps) {
      Step(step, at, length);
      at += length;
    }
  }

  void Step(std::string_view step, float at, float length) {
    if (step.front() == '[') return Steps(step.substr(1, step.size() - 2), at, length);
    if (step == ".") return void(m_last = m_notes.size());
    if (step == "-") {
      for (std::size_t i = m_last; i < m_notes.size(); ++i) m_notes[i].length += length;
      return;
    }
    m_last = m_notes.size();
    const bool loud = step.back() == '!';
    if (loud) step.remove_suffix(1);
    while (!step.empty()) {
      const std::string_view name = step.substr(0, step.find('+'));
      step.remove_prefix(std::min(name.size() + 1, step.size()));
      m_notes.push_back({m_instrument, name == "x" ? 440 : NoteHz(name), length, at, loud ? 1.0f : 0.75f});
    }
  }

  std::size_t m_instrument;
  float m_beats;
  std::vector<Piece::Note>& m_notes;
  std::size_t m_last = 0;  // the first note of the last step
};

void ReadSong(const json& description, Piece& piece) {
  const float beatsInBar = description.value("beats", 4.0f), swing = description.value("swing", 0.0f);
  const json& parts = description.at("parts");
  float at = 0;
  for (const json& together : description.at("song")) {
    float end = at;
    std::vector<std::pair<std::size_t, std::string>> lines;
    for (const json& name : together.is_array() ? together : json::array({together}))
      for (const auto& [player, bars] : parts.at(name.get<std::string>()).items()) {
        const auto instrument = std::ranges::find(piece.instruments, player, &Instrument::name);
        if (instrument == piece.instruments.end()) Fail(fmt::format("there is no instrument '{}'", player));
        lines.emplace_back(instrument - piece.instruments.begin(), bars.get<std::string>());
        std::vector<Piece::Note> unheard;
        end = std::max(end, Bars(0, beatsInBar, unheard).Read(lines.back().second, at));
      }
    for (const auto& [instrument, bars] : lines)  // a short line is played again until all are through
      for (float start = at; start < end;) {
        const float next = Bars(instrument, beatsInBar, piece.notes).Read(bars, start);
        if (next <= start || next > end) Fail(fmt::format("the bars don't fill the part: '{}'", bars));
        start = next;
      }
    at = end;
  }

  for (Piece::Note& note : piece.notes) {
    const float whole = std::floor(note.at), share = note.at - whole;
    note.at = piece.beat * (whole + (share < 0.5f ? share * (1 + swing) : share + swing * (1 - share)));
    note.length *= piece.beat;
  }
  piece.length = at * piece.beat;
}

}  // namespace

Piece Piece::Load(const std::string& clipName) {
  for (const char* folder : {"sounds", "music"})
    if (std::ifstream file(Folders::Assets() / folder / (clipName + ".json")); file) return Read(json::parse(file));
  Fail("it has no description");
}

Piece Piece::Read(const json& description) {
  Piece piece;
  piece.beat = 60 / description.value("tempo", 120.0f);
  piece.loop = description.value("loop", false);
  piece.level = description.value("level", 0.0f);
  if (description.contains("song")) {
    for (const auto& [name, settings] : description.at("instruments").items()) {
      Instrument& instrument = piece.instruments.emplace_back();
      instrument.name = name;
      for (const auto& [key, value] : settings.items())
        if (!ReadSetting(key, value, instrument)) Fail(fmt::format("an instrument has no {}", key));
    }
    ReadSong(description, piece);
  } else {
    Instrument& instrument = piece.instruments.emplace_back();
    for (const auto& [key, value] : description.items())
      if (!ReadSetting(key, value, instrument) && key != "loop" && key != "level") Fail(fmt::format("a sound has no {}", key));
    piece.notes.push_back({.instrument = 0, .hz = 440, .length = 0, .at = 0, .volume = 1});
    if (piece.loop)
      for (const Tone& tone : instrument.tones) piece.length = std::max(piece.length, tone.Seconds(0) - tone.release);
  }
  std::ranges::sort(piece.notes);
  if (!piece.loop)
    for (const Note& note : piece.notes)
      for (const Instrument& instrument = piece.instruments[note.instrument]; const Tone& tone : instrument.tones)
        piece.length = std::max(piece.length, note.at + tone.Seconds(note.length) + (instrument.room > 0 ? 0.6f : 0));
  if (piece.length <= 0) Fail("there is nothing to hear");
  return piece;
}
