#pragma once

#include "engine/objects/Component.h"

#include <functional>
#include <string_view>

// Who turns the views. Rigs ask once a frame how far to turn about each of their axes; the source that was installed
// last answers, and a destroyed one drops out. Without any, the input axis of that name does.
class LookInput {
 public:
  using Source = std::function<float(std::string_view axis)>;
  static void Install(const Component& owner, Source source);
  static float Axis(std::string_view name);
};
