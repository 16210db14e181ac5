#pragma once

#include "engine/sound/Tone.h"

#include <map>
#include <string>
#include <vector>

struct Instrument {
  std::vector<Tone> tones;
  float volume = 1;
  float pan = 0;    // -1 is left, 1 right
  float room = 0;   // how much of it the walls give back
  float echo = 0;   // how loud it comes back three quarters of a beat later
  float pump = 0;   // how far it makes way for each beat
  float strum = 0;  // seconds between the notes of a chord
};

// A file of assets/sounds or assets/music. An effect is the tones of one instrument; whatever has more notes is
// written as a score. How, is in docs/sound.md.
struct SoundDescription {
  float level = 0;  // decibels above what all clips have in common
  bool loop = false;

  std::vector<Tone> tones;
  float room = 0;

  float tempo = 120;  // beats in a minute
  float beats = 4;    // in a bar
  float swing = 0;    // how much later the second half of a beat comes: a share of the half
  std::map<std::string, Instrument> instruments;
  std::map<std::string, std::string> chords;
  std::map<std::string, std::map<std::string, std::string>> parts;  // bars by instrument
  std::vector<std::vector<std::string>> song;                       // parts that are played together, in turn
};

// What is to be played for a clip: every note with its time.
struct Piece {
  static constexpr float kRoomSeconds = 0.6f;  // for the walls to fall silent

  struct Note {
    std::size_t instrument;
    float hz;
    float length;  // seconds, as `at`
    float at;
    float volume;
    auto operator<=>(const Note&) const = default;
  };

  std::vector<Instrument> instruments;
  std::vector<Note> notes;  // sorted: the same notes of an instrument follow each other
  float beat = 0.5f;        // seconds
  float length = 0;
  float level = 0;
  bool loop = false;  // what still sounds at the end is heard at the start

  // Both throw with the reason when something is missing or wrong.
  explicit Piece(const SoundDescription& description);
  static Piece Of(const std::string& clipName);
};
