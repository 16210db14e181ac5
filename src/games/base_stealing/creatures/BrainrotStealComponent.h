#pragma once

#include "games/base_stealing/creatures/BaseBrainrot.h"
#include "games/base_stealing/weapons/HitToggle.h"

// Carries what its character has stolen home, slowly and with both hands. A hit ends it.
class BrainrotStealComponent : public HitToggle {
 public:
  Ref<Transform> m_stealTransform;  // what carries the loot

  bool IsCarrying() const { return bool(m_carried); }
  BaseBrainrot* Carried() const { return m_carried.Get(); }
  void BeginCarry(BaseBrainrot& brainrot);
  void DropStolen();  // back to where it was

  void OnHit(const PlayerHitInfo&) override { DropStolen(); }

 protected:
  void Begin() override;
  void Frame() override;

 private:
  void ClearCarry(BaseBrainrot& brainrot);
  void SetBurdened(bool burdened);

  Ref<BaseBrainrot> m_carried;
  std::string m_weaponBefore;  // that he held; he takes it up again
};
