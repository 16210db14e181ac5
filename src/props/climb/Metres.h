#pragma once

#include "engine/interface/Group.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"

// Where a way up says how high one is: the higher, the more seldom, as whoever gets there is faster.
inline std::vector<int> MetresUpTo(float top) {
  std::vector<int> signs;
  for (int metres = 25; static_cast<float>(metres) < top; metres += metres < 100 ? 25 : metres < 400 ? 50 : 100)
    signs.push_back(metres);
  return signs;
}

inline void AddMetres(int metres, Vec3 at, Vec3 turn, float unit) {
  auto& sign = Add<WorldCanvas>("Metres", {.at = at, .turn = turn, .size = {260, 110}, .unit = unit},
                                [metres] { Add<Text>({.text = std::to_string(metres), .textSize = 100}); });
  sign.With<Group>();  // for what fades
}
