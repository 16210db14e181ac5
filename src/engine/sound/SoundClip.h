#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

class DataPlace;

// A sound, by the name of its description: "jump" is assets/sounds/jump.json, and music is in assets/music.
// It is made from the description when it is first heard. Naming one costs nothing; without a name it is none.
class SoundClip {
 public:
  constexpr SoundClip() = default;
  SoundClip(std::string_view name);
  SoundClip(const char* name) : SoundClip(std::string_view(name)) {}

  explicit operator bool() const { return m_index != 0; }
  auto operator<=>(const SoundClip&) const = default;
  const std::string& Name() const;
  float Length() const;  // in seconds, with a sound device or without; 0 for none
  void Prepare() const;  // has it made in the background, for music that is about to begin

 private:
  uint32_t m_index = 0;
};

void ReadData(const DataPlace& place, SoundClip& clip);  // "" is none
