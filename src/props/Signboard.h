#pragma once

#include "engine/interface/WorldCanvas.h"

#include <functional>

// A board on two posts. Its front, with a column of what `contents` adds, is read looking along its +z; the board is
// its canvas' parent.
WorldCanvas& AddSignboard(const char* name, Vec3 at, float yaw, Vec2 size, const std::function<void()>& contents);

// Whoever comes from behind reads the same there, also when it changes.
void ShowBehind(const WorldCanvas& front);
