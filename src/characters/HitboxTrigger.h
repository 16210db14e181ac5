#pragma once

#include "characters/Slappable.h"

// The area that a slap reaches: a trigger in front of its owner, switched on for as long as the hand swings. Layers
// that runners pass through don't reach them either, so it needs another.
class HitboxTrigger : public Component {
 public:
  Ref<Collider> Owner;  // isn't hit, and says which way the others fly
  float m_hitStrength = 6;
  Ref<Collider> Hitbox;  // none: the one on its object

  // Hangs one on the character, not on its hand: a swing slaps whom he faces. It is off.
  static HitboxTrigger& AddTo(Object& character, float hitStrength);

 protected:
  void Wake() override;
  void TriggerEntered(Collider& other) override;
};
