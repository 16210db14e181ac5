#pragma once

#include "engine/objects/Component.h"

// Lets the fog in at night, and out again in the morning. It stays in the prison: whoever gets out sees the meadow.
class Dig_LightController : public Component {
 protected:
  void Wake() override;
  void Frame() override;

 private:
  bool m_isNight = false;
};
