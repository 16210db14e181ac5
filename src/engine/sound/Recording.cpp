#include "engine/sound/Recording.h"

#include "engine/maths/Maths.h"
#include "engine/sound/Piece.h"

#include <array>
#include <tuple>
#include <utility>

namespace {

using Samples = std::vector<float>;
using Sides = std::vector<Vec2>;  // left and right

// What the walls give back: eight echoes of different lengths that feed each other.
class Room {
 public:
  Room() {
    for (std::size_t i = 0; i < kLines; ++i) m_lines[i].resize(kLengths[i]);
  }

  Vec2 Next(float in) {
    float sum = 0;
    for (std::size_t i = 0; i < kLines; ++i) {
      m_soft[i] += 0.55f * (m_lines[i][m_places[i]] - m_soft[i]);  // walls swallow the high end first
      sum += m_soft[i];
    }
    for (std::size_t i = 0; i < kLines; ++i) {
      m_lines[i][m_places[i]] = in + 0.82f * (m_soft[i] - sum * 2 / kLines);
      m_places[i] = (m_places[i] + 1) % kLengths[i];
    }
    return {m_soft[0] - m_soft[2] + m_soft[4] - m_soft[6], m_soft[1] - m_soft[3] + m_soft[5] - m_soft[7]};
  }

 private:
  static constexpr std::size_t kLines = 8;
  static constexpr std::array<std::size_t, kLines> kLengths{1009, 1151, 1327, 1499, 1693, 1871, 2069, 2243};
  std::array<Samples, kLines> m_lines;
  std::array<std::size_t, kLines> m_places{};
  std::array<float, kLines> m_soft{};
};

// Weighs pitches as the ear does: the two filters of the broadcasters' loudness standard (ITU-R BS.1770), for the
// rate at which clips are made.
class Ear {
 public:
  Vec2 Next(Vec2 in) { return m_second.Next(m_first.Next(in)); }

 private:
  struct Stage {
    double b0, b1, b2, a1, a2;
    glm::dvec2 in1{0}, in2{0}, out1{0}, out2{0};
    Vec2 Next(glm::dvec2 in) {
      const glm::dvec2 out = b0 * in + b1 * in1 + b2 * in2 - a1 * out1 - a2 * out2;
      in2 = std::exchange(in1, in);
      out2 = std::exchange(out1, out);
      return out;
    }
  };
  Stage m_first{1.5308412, -2.6509800, 1.1690791, -1.6636551, 0.7125954};
  Stage m_second{1, -2, 1, -1.98916967, 0.98919904};
};

// The power of the loudest fifth of a second, which is about what the ear takes in as one sound.
float Loudness(const Sides& mix) {
  constexpr std::size_t kParts = 4, kPart = Tone::kRate / 5 / kParts;
  std::vector<float> parts(mix.size() / kPart + kParts);
  Ear ear;
  for (std::size_t i = 0; i < mix.size(); ++i) {
    const Vec2 heard = ear.Next(mix[i]);
    parts[i / kPart] += glm::dot(heard, heard) / (kPart * kParts);
  }
  float loudest = 0;
  for (std::size_t i = 0; i + kParts <= parts.size(); ++i)
    loudest = std::max(loudest, parts[i] + parts[i + 1] + parts[i + 2] + parts[i + 3]);
  return loudest;
}

// Leaves what is quiet as it is and bends the peaks, so that nothing is ever cut off.
float Soften(float value) {
  constexpr float kStraight = 0.6f, kRest = 0.95f - kStraight;
  const float size = std::abs(value);
  return size <= kStraight ? value : std::copysign(kStraight + kRest * std::tanh((size - kStraight) / kRest), value);
}

class Studio {
 public:
  explicit Studio(const Piece& piece)
      : m_piece(piece), m_mix(static_cast<std::size_t>(piece.length * Tone::kRate)), m_room(m_mix.size()) {}

  void PlayAll() {
    Samples played;
    const Piece::Note* last = nullptr;
    for (const Piece::Note& note : m_piece.notes) {
      const Instrument& instrument = m_piece.instruments[note.instrument];
      if (!last ||
          std::tie(last->instrument, last->hz, last->length) != std::tie(note.instrument, note.hz, note.length)) {
        played.clear();
        for (const Tone& tone : instrument.tones) tone.Play(note.hz, note.length, played);
      }
      last = &note;
      float volume = instrument.volume * note.volume, pan = instrument.pan, at = note.at;
      Mix(played, instrument, at, volume, pan);
      // Echoes come from the one side and the other in turn.
      for (volume *= instrument.echo; volume > 0.02f; volume *= 0.4f)
        Mix(played, instrument, at += 0.75f * m_piece.beat, volume, pan = -pan);
    }
  }

  void AddRoom() {
    if (std::ranges::none_of(m_piece.instruments, [](const Instrument& one) { return one.room > 0; })) return;
    Room room;
    // A loop starts in a room that still holds its end; anything else has died away at its own.
    const std::size_t count = m_mix.size(), warmUp = m_piece.loop ? std::min<std::size_t>(count, 2 * Tone::kRate) : 0;
    for (std::size_t i = count - warmUp; i < count; ++i) room.Next(m_room[i]);
    for (std::size_t i = 0; i < count; ++i) {
      const float left =
          m_piece.loop ? 1 : std::min(1.0f, static_cast<float>(count - i) / (0.5f * Piece::kRoomSeconds * Tone::kRate));
      m_mix[i] += 0.4f * left * room.Next(m_room[i]);
    }
  }

  // Brings all clips to one loudness.
  Recording Master() const {
    constexpr float kLevel = -17, kHighestPeak = 1.2f;
    const bool wide = std::ranges::any_of(m_piece.instruments, [](const Instrument& one) { return one.pan != 0; });
    float peak = 1e-6f;
    for (const Vec2 sample : m_mix) peak = std::max({peak, std::abs(sample.x), std::abs(sample.y)});
    // One channel comes out of two speakers at half the power each.
    const float power = std::max(Loudness(m_mix) / (wide ? 1 : 2), 1e-9f);
    const float volume =
        std::min(std::pow(10.0f, (kLevel + m_piece.level) / 20) / std::sqrt(power), kHighestPeak / peak);

    Recording recording{.samples = {}, .channels = wide ? 2 : 1};
    recording.samples.reserve(m_mix.size() * static_cast<std::size_t>(recording.channels));
    for (const Vec2 sample : m_mix)
      for (int side = 0; side < recording.channels; ++side)
        recording.samples.push_back(static_cast<int16_t>(32767 * Soften(volume * sample[side])));
    return recording;
  }

 private:
  void Mix(const Samples& played, const Instrument& instrument, float at, float volume, float pan) {
    const float angle = (pan + 1) * std::numbers::pi_v<float> / 4, beat = m_piece.beat * Tone::kRate;
    const Vec2 sides = volume * std::sqrt(2.0f) * Vec2(std::cos(angle), std::sin(angle));
    auto place = static_cast<std::size_t>(at * Tone::kRate);
    for (const float sample : played) {
      if (place >= m_mix.size()) {
        if (!m_piece.loop) return;
        place %= m_mix.size();
      }
      float value = sample;
      if (instrument.pump > 0) {
        const float untilNext = 1 - std::fmod(static_cast<float>(place), beat) / beat;
        value *= 1 - instrument.pump * untilNext * untilNext * untilNext;
      }
      m_mix[place] += value * sides;
      m_room[place] += value * volume * instrument.room;
      ++place;
    }
  }

  const Piece& m_piece;
  Sides m_mix;
  Samples m_room;
};

}  // namespace

Recording Recording::Of(const Piece& piece) {
  Studio studio(piece);
  studio.PlayAll();
  studio.AddRoom();
  return studio.Master();
}
