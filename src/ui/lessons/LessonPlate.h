#pragma once

#include "engine/interface/Lists.h"
#include "engine/interface/Text.h"
#include "engine/scenes/Scene.h"

// What the player is to do next, on the dark plate that all lessons have. The plate is the text's parent.
inline Text& AddLessonPlate(const char* name, const At& at = At::TopRight(28, 124)) {
  const Inside plate(Add<Row>(
      name, {.at = at, .gap = 10, .padding = 14, .colour = Colours::Ink.WithAlpha(0.8f), .box = {.round = 34}}));
  Add<Image>({.size = {44, 44}, .sprite = "hand"});
  return Add<Text>({.textSize = 34});
}
