#pragma once

#include "characters/HitboxTrigger.h"
#include "engine/animation/Animator.h"

// On the player: slaps whom he faces, without anything in his hand.
class TowerSlap : public Component {
 public:
  AnimatorRef m_animator;
  NameId ActionName = "swing";
  float m_hitboxDuration = 0.5f;  // seconds for which a swing reaches others
  float m_hitStrength = 12;

  void Trigger();

 protected:
  void Wake() override { m_hitbox = HitboxTrigger::AddTo(object(), m_hitStrength); }

 private:
  Ref<HitboxTrigger> m_hitbox;
  TweenHandle m_end;
};
