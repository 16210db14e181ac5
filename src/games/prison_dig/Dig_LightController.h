#pragma once

#include "engine/objects/Component.h"

// Lets the fog in at night, and out again in the morning. The music goes with it.
class Dig_LightController : public Component {
 protected:
  void Wake() override;
};
