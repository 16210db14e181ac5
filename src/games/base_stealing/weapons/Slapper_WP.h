#pragma once

#include "games/base_stealing/weapons/BaseWeapon.h"
#include "games/base_stealing/weapons/HitReceiver.h"

// Swings, and hits those before its holder.
class Slapper_WP : public BaseWeapon {
 public:
  void Build(const Settings& settings);

  Ref<HitReceiver> m_hitboxScript;  // on an area before its holder
  float m_hitboxDuration = 0.25f;   // seconds for which a swing reaches others
  NameId m_swingAnim = "swing";

  void Setup(CharacterInfoHolder& holder) override;
  void Hide() override;
  void Tick(float dt) override;

 protected:
  void WeaponAction() override;
  void Swing();
  void OpenHitbox();
  Collider& Area() const { return m_hitboxScript->Get<Collider>(); }

 private:
  void CloseHitbox();

  float m_hitboxTimeLeft = 0;
};
