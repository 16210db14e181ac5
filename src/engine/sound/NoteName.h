/*
 * Turns a note's name into hertz, or into nothing when it isn't one.
 */
#pragma once

#include <cmath>
#include <optional>
#include <string_view>

// The pitch of "A4", "C#5" or "Bb3".
inline std::optional<float> NoteHz(std::string_view name) {
  // The index is the number of semitones above C, so A is 9.
  constexpr std::string_view kOctave = "C-D-EF-G-A-B";
  if (name.size() < 2 || name.size() > 3 || name[0] == '-') return std::nullopt;
  const std::size_t step = kOctave.find(name[0]);
  const int sharp = name.size() == 2 ? 0 : name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 2;
  const int octave = name.back() - '0';
  if (step == std::string_view::npos || sharp == 2 || octave < 0 || octave > 9) return std::nullopt;
  // C5 is 0 - 9 + 12 = 3 semitones above A4, about 523 Hz.
  return 440 * std::exp2(static_cast<float>(static_cast<int>(step) + sharp - 9 + 12 * (octave - 4)) / 12);
}
