#pragma once

#include "engine/objects/Object.h"

inline const Tag kPlayerTag("player");
inline const Tag kBotTag("bot");  // who plays along

// A figure with a motor and the movement states of this folder. Whoever adds it also gives it a brain and, with a
// PlayerStateSetup of some kind, the ways from one state to the next.
struct CharacterSettings {
  std::string model = "hero";
  Vec3 at{0};
  float yaw = 0;
  float speed = 6;  // metres a second
};
Object& AddCharacter(std::string name, const CharacterSettings& settings = {});
