/*
 * Chooses the one character in range with the smallest angle to the aim, and lets the weapon be
 * used only if there is one.
 */
#include "games/base_stealing/weapons/Aimed_WP.h"

#include "engine/cameras/Camera.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"

void Aimed_WP::Setup(CharacterInfoHolder& holder) {
  BaseWeapon::Setup(holder);
  // The player aims with the camera; others, or he without a main camera, aim with the weapon's
  // own forward.
  const Camera* eye = holder.IsPlayer() ? Camera::Main() : nullptr;
  m_referenceTransform = eye ? eye->transform() : transform();
}

bool Aimed_WP::CanUse() {
  // Searched before the cooldown is asked about, so that m_target is also renewed while the weapon
  // isn't ready.
  const bool found = FindTarget();
  return BaseWeapon::CanUse() && found;
}

bool Aimed_WP::InRange(const Transform& other) const {
  return &other.object() != &Wielder().object() && Distance(other.Position(), Position()) <= m_range;
}

bool Aimed_WP::FindTarget() {
  m_target = nullptr;
  if (!Pilferix_SceneRegistry::Instance) return false;
  const Vec3 aim = Flat(m_referenceTransform->Forward());
  float best = m_angleLimit;
  for (const Ref<Transform>& other : Pilferix_SceneRegistry::Instance->m_players) {
    if (!other || !other->object().Active() || !InRange(*other)) continue;
    const float angle = Angle(aim, other->Position() - Position());
    // The limit shrinks with each find: angles of 30, 10 and 20 leave the one at 10, and exactly
    // 40 is already too wide by default.
    if (angle >= best) continue;
    best = angle;
    m_target = other;
  }
  return bool(m_target);
}
