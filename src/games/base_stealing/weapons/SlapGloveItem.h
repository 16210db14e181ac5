#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "games/base_stealing/weapons/SlapHitbox.h"

// How a glove slaps.
struct GloveHitboxOverride {
  Vec3 m_sizeOffset{1.5f, 1.4f, 1.6f};  // of the area before its wearer
  Vec3 m_posOffset{0, 0.8f, 0.9f};
  float m_cooldownOverride = 0.6f;  // seconds
  float m_activeHitboxDurationOverride = 0.2f;
  SlapForceInfo m_statusOverride;
};

// A glove for slapping. Some can do more: they override OnActivated.
class SlapGloveItem : public Component {
 public:
  std::string m_abilityName;
  GloveHitboxOverride m_hitbox;
  Colour m_colour = Colours::White;
  std::string gloveParticle;  // an effect around it; may be none
  float m_cooldown = 3;       // seconds from one use of its ability to the next

  void Activate();
  virtual void OnUnequipped() {}

 protected:
  virtual void OnActivated() {}

 private:
  double m_readyAt = 0;
};
