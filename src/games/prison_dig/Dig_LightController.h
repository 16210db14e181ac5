#pragma once

#include "engine/objects/Component.h"

// Lets the fog in at night, and out again in the morning.
class Dig_LightController : public Component {
 protected:
  void Wake() override;
};
