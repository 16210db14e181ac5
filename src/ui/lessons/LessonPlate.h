#pragma once

#include "engine/scenes/Scene.h"
#include "ui/popups/NoticePlate.h"

// What the player is to do next, on the dark plate that all lessons have. The plate is the text's parent.
inline Text& AddLessonPlate(const char* name, const At& at = At::TopRight(28, 124)) {
  return Add<NoticePlate>(name, {.at = at, .icon = "hand"}).Label();
}
