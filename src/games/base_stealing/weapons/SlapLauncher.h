#pragma once

#include "games/base_stealing/weapons/SlapHitbox.h"

// Launches each character that it touches once, the way its owner faces.
class SlapLauncher : public SlapHitbox {
 protected:
  void Slap(CharacterMotor& actor) override;
  void TurnedOff() override { m_actors.clear(); }
};
