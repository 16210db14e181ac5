#pragma once

#include "engine/motion/CharacterMotor.h"

// Tells when somebody has tried to move for a while and got nowhere. Part of whoever watches.
struct CheckStuckComponent {
  float checkInterval = 1;         // seconds between two looks
  float minDistancePerSecond = 1;  // metres between two looks that count as moving
  float stuckTimeToDie = 3;
  bool IgnoreY = true;  // hopping in place doesn't count as moving
  Ref<Transform> transform;
  Ref<CharacterMotor> Motor;

  void ResetCheck();           // after a teleport
  bool UpdateCheck(float dt);  // true once each time it comes to that

 private:
  Vec3 m_lastPosition{0};
  float m_sinceLook = 0;
  float m_stuckTime = 0;
};
