#pragma once

#include <vector>

class DataPlace;

// One voice of an instrument: a wave with its pitch, its envelope and its filters. A record of sound descriptions.
struct Tone {
  enum class Wave { Sine, Triangle, Square, Saw, Noise, Pluck };

  // What changes in the course of the tone: numbers or notes ("C5"), evenly spread.
  struct Values : std::vector<float> {};

  static constexpr int kRate = 44100;  // samples in a second

  Wave wave = Wave::Sine;
  float volume = 1;
  float at = 0;      // seconds after the start of the note
  float length = 0;  // 0: until it has died away, or else as long as the note

  Values pitch{};             // in Hz; none: the note's own
  Values bend{};              // semitones above the pitch
  float glide = 0;            // the seconds in which pitch and bend run through their values; 0: the whole tone
  float vibrato = 0;          // semitones up and down
  float vibratoSpeed = 5.5f;  // times in a second
  float detune = 0;           // cents between the tone and a twin

  float attack = 0.002f;  // seconds to full volume
  float decay = 0;        // seconds from there to the sustained volume; 0: it stays
  float sustain = 0;      // a tone with a decay and nothing sustained dies away by itself
  float release = 0.02f;  // seconds to silence at the end
  float tremolo = 0;      // the share of the volume that comes and goes
  float tremoloSpeed = 6;

  // A second sine that bends the first one's wave: bells, mallets, electric pianos.
  float ratio = 1;   // of its pitch
  float amount = 0;  // how much it bends
  float fading = 0;  // the seconds in which that wears off; 0: it stays

  Values lowpass{};  // Hz
  Values highpass{};
  float resonance = 0;  // 0 to 1
  float drive = 0;      // 1 and more: rough

  float Seconds(float noteLength) const;  // from the start of the note to the last sample
  // Adds a note to what is in `out`, which grows as needed.
  void Play(float noteHz, float noteLength, std::vector<float>& out) const;

 private:
  float OwnLength(float noteLength) const;
};

void ReadData(const DataPlace& place, Tone::Values& values);
