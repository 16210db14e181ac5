#pragma once

#include "engine/objects/Component.h"

// A glove that swings across the way, again and again, along its parent's z.
class G67_HandEnemy : public Component {
 public:
  float distance = 3;     // metres, to either side of where it was put
  float waitTime = 0.1f;  // seconds
  float moveTime = 0.5f;  // from one end to the other
  bool down = false;      // it swings towards -z first
  float m_beginsAfter = 0;  // seconds

 protected:
  void Wake() override { m_middle = transform().LocalPosition().z; }
  void TurnedOn() override { Start(Swing()); }
  void ContactBegan(Collider& other) override;

 private:
  Routine Swing();
  float m_middle = 0;
};
