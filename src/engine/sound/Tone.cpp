/*
 * Computes the samples of one note and adds them to a buffer that other tones may share. For each
 * sample Play makes the wave, then applies drive, lowpass, highpass, envelope and tremolo in that
 * order. Pitch, bend and filter settings are read anew once in kBlock samples. The phase is summed
 * up step by step instead of being taken from the time, so a moving pitch leaves no jumps in the
 * wave. The random numbers start from a fixed seed, so equal calls add equal samples.
 */
#include "engine/sound/Tone.h"

#include "engine/data/DataPlace.h"
#include "engine/maths/Maths.h"
#include "engine/sound/NoteName.h"

#include <optional>
#include <random>

namespace {

constexpr float kTurn = 2 * std::numbers::pi_v<float>;
constexpr int kBlock = 32;  // samples between two readings of what changes slowly

// The value at a share of the way through a list. Pitches are even steps to the ear, so they go by ratios.
float At(const std::vector<float>& values, float share, bool byRatio) {
  if (values.size() == 1) return values.front();
  const float place = Clamp01(share) * static_cast<float>(values.size() - 1);
  // Held at the last pair, so that a share of 1 ends on the last value with t = 1. With three
  // values a share of 0.75 gives place 1.5, index 1 and t = 0.5.
  const auto index = std::min(static_cast<std::size_t>(place), values.size() - 2);
  const float from = values[index], to = values[index + 1], t = place - static_cast<float>(index);
  // Halfway from 220 to 880 this gives 440, where an even blend would give 550.
  return byRatio ? from * std::pow(to / from, t) : Lerp(from, to, t);
}

// Rounds the corner of a wave that jumps, so that it holds no pitches above those that can be played.
float Corner(float phase, float step) {
  // Phase and step are in turns. The result is -1 at the jump and back to 0 one step later; before
  // the jump it climbs from 0 to 1. Taken from a saw, which falls from 1 to -1, it makes both
  // sides meet at 0.
  if (phase < step) {
    const float t = phase / step;
    return 2 * t - t * t - 1;
  }
  if (phase > 1 - step) {
    const float t = (phase - 1) / step;
    return t * t + 2 * t + 1;
  }
  return 0;
}

// A two-pole filter that stays steady while its pitch moves.
class Filter {
 public:
  void Tune(float hz, float resonance) {
    // The tangent grows without bound toward half the sample rate, so the pitch is held below
    // that.
    m_g = std::tan(std::numbers::pi_v<float> * std::clamp(hz, 10.0f, 0.45f * Tone::kRate) / Tone::kRate);
    // The damping runs from 1.42 down to 0.1 and never reaches 0, where the filter would ring on
    // without end.
    m_k = 1.42f - 1.32f * Clamp01(resonance);
    m_a = 1 / (1 + m_g * (m_g + m_k));
  }
  float Low(float in) {
    Step(in);
    return m_low;
  }
  float High(float in) {
    Step(in);
    return in - m_k * m_band - m_low;
  }

 private:
  // Moves the filter's memory on by one sample, so only one of Low and High may be called for
  // each.
  void Step(float in) {
    const float v = in - m_second;
    m_band = m_a * m_first + m_g * m_a * v;
    m_low = m_second + m_g * m_band;
    m_first = 2 * m_band - m_first;
    m_second = 2 * m_low - m_second;
  }
  float m_g = 0, m_k = 1, m_a = 1;
  float m_first = 0, m_second = 0, m_band = 0, m_low = 0;
};

// A plucked string: a burst of noise that runs round and round and loses its edge on the way.
class String {
 public:
  // One round must last kRate / hz samples. The averaging in Next delays by half a sample, the
  // line by whole ones, and m_rest makes up the remainder: at 440 Hz, 100.227 = 99 + 0.727 + 0.5.
  String(float hz, float decay, std::minstd_rand& random) : m_line(static_cast<std::size_t>(Tone::kRate / hz - 0.5f)) {
    m_rest = Tone::kRate / hz - 0.5f - static_cast<float>(m_line.size());
    // After hz * decay rounds this factor alone leaves a thousandth. For 100 Hz and 2 seconds that
    // is 200 rounds at about 0.966 each.
    m_keep = std::pow(0.001f, 1 / (hz * decay));
    std::uniform_real_distribution<float> noise(-1, 1);
    float soft = 0;
    for (float& value : m_line) value = soft = 0.5f * (soft + noise(random));
  }
  float Next() {
    float& here = m_line[m_place];
    const std::size_t next = m_place + 1 < m_line.size() ? m_place + 1 : 0;
    const float out = here;
    const float between = Lerp(here, m_last, m_rest);
    m_last = here;
    here = m_keep * 0.5f * (between + m_before);
    m_before = between;
    m_place = next;
    return out * 1.6f;
  }

 private:
  std::vector<float> m_line;
  std::size_t m_place = 0;
  float m_rest, m_keep, m_last = 0, m_before = 0;
};

}  // namespace

// A given length wins. A tone that decays to nothing lasts for attack and decay, however long the
// note is; others last as long as the note, but at least through the attack.
float Tone::OwnLength(float noteLength) const {
  if (length > 0) return length;
  return decay > 0 && sustain == 0 ? attack + decay : std::max(noteLength, attack);
}

float Tone::Seconds(float noteLength) const { return at + OwnLength(noteLength) + release; }

void Tone::Play(float noteHz, float noteLength, std::vector<float>& out) const {
  const float own = OwnLength(noteLength), seconds = own + release;
  const auto first = static_cast<std::size_t>(at * kRate), count = static_cast<std::size_t>(seconds * kRate);
  if (out.size() < first + count) out.resize(first + count);

  std::minstd_rand random(7);
  std::uniform_real_distribution<float> noise(-1, 1);
  const float startHz = pitch.empty() ? noteHz : pitch.front();
  std::optional<String> string;
  if (wave == Wave::Pluck) string.emplace(startHz, decay > 0 ? decay : own, random);
  Filter low, high;
  float phase = 0, twin = 0.37f, step = 0, twinStep = 0, bent = 0;

  for (std::size_t i = 0; i < count; ++i) {
    const float t = static_cast<float>(i) / kRate;
    if (i % kBlock == 0) {
      // At limits the share to 1, so once the glide is over pitch and bend stay at their last
      // values.
      const float share = t / (glide > 0 ? glide : own);
      float hz = pitch.empty() ? noteHz : At(pitch, share, true);
      float semitones = vibrato * std::sin(kTurn * vibratoSpeed * t);
      if (!bend.empty()) semitones += At(bend, share, false);
      if (semitones != 0) hz *= std::exp2(semitones / 12);
      step = hz / kRate;
      twinStep = step * std::exp2(detune / 1200);
      // exp(-4.6) is about 0.01: a hundredth is left after the given seconds. The decay below
      // works the same way.
      bent = amount * (fading > 0 ? std::exp(-4.6f * t / fading) : 1);
      if (!lowpass.empty()) low.Tune(At(lowpass, t / own, true), resonance);
      if (!highpass.empty()) high.Tune(At(highpass, t / own, true), resonance);
    }

    const auto shape = [&](float x, float dx) {
      switch (wave) {
        case Wave::Sine: return std::sin(kTurn * x + (bent > 0 ? bent * std::sin(kTurn * ratio * x) : 0));
        case Wave::Triangle: return 4 * std::abs(x - std::floor(x + 0.5f)) - 1;
        case Wave::Saw: return 2 * x - 1 - Corner(x, dx);
        case Wave::Square: {
          // The square jumps a second time at half a turn. Shifting the phase by a half lets
          // Corner see that jump at 0.
          const float half = x < 0.5f ? x + 0.5f : x - 0.5f;
          return (x < 0.5f ? 1.0f : -1.0f) + Corner(x, dx) - Corner(half, dx);
        }
        case Wave::Noise: return noise(random);
        case Wave::Pluck: return string->Next();
      }
      return 0.0f;
    };
    float value = shape(phase, step);
    // A plucked string has no twin, because a second call of Next would run the same string twice
    // as fast.
    if (detune != 0 && wave != Wave::Pluck) value = 0.6f * (value + shape(twin, twinStep));
    // With a ratio that isn't whole the wave repeats only after many turns, so its phase is wrapped late.
    const float wrap = wave == Wave::Sine ? 1000 : 1;
    if ((phase += step) >= wrap) phase -= wrap;
    if ((twin += twinStep) >= wrap) twin -= wrap;

    if (drive > 0) value = std::tanh(value * drive);
    if (!lowpass.empty()) value = low.Low(value);
    if (!highpass.empty()) value = high.High(value);

    // The attack ends at full level, where the decay takes over from a factor of 1. With sustain
    // 0.5 the level is 0.505 after the decay time. An attack of 0 skips the first branch, and so
    // the division.
    float level = volume;
    if (t < attack)
      level *= wave == Wave::Noise ? std::sqrt(t / attack) : t / attack;
    else if (decay > 0 && wave != Wave::Pluck)
      level *= sustain + (1 - sustain) * std::exp(-4.6f * (t - attack) / decay);
    if (t > own && release > 0) {
      const float left = 1 - (t - own) / release;
      level *= wave == Wave::Noise ? std::sqrt(left) : left;
    }
    // Starts at full level, as cos(0) is 1, and with a tremolo of 0.3 swings between 1 and 0.7.
    if (tremolo > 0) level *= 1 - tremolo * (0.5f - 0.5f * std::cos(kTurn * tremoloSpeed * t));
    out[first + i] += level * value;
  }
}

void ReadData(const DataPlace& place, Tone::Values& values) {
  values.clear();
  const auto read = [&values](const DataPlace& value) {
    const std::optional<float> hz = value.IsText() ? NoteHz(value.Text()) : static_cast<float>(value.Number());
    if (!hz) value.Fail("'" + value.Text() + "' is no note");
    values.push_back(*hz);
  };
  // A lone value is read like a list of one.
  place.IsList() ? place.ForEachInList(read) : read(place);
  if (values.empty()) place.Fail("expected at least one value");
}
