#pragma once

#include "engine/sound/Tone.h"

#include <nlohmann/json_fwd.hpp>

#include <string>
#include <vector>

struct Instrument {
  std::string name;
  std::vector<Tone> tones;
  float volume = 1;
  float pan = 0;     // -1 left to 1 right
  float room = 0;    // how much of it the room gives back
  float echo = 0;    // how much of it comes back half a beat and a quarter later
  float pump = 0;    // how far it makes way for each beat
  float strum = 0;   // seconds between the notes of a chord
};

// What there is to play for one clip. A simple effect is one instrument that plays one note; music and jingles are
// written as bars of notes (see docs/sound.md).
struct Piece {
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
  bool loop = false;  // what sounds on at the end is heard at the start
  float level = 0;    // decibels above what all clips have in common

  // Both throw with the reason when the description is missing or wrong.
  static Piece Load(const std::string& clipName);
  static Piece Read(const nlohmann::json& description);
};
