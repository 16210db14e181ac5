#pragma once

#include "games/money_run/runners/Health.h"

class CheckpointManager;
class Kestrin_RevivePopup;
class ShieldButton;

// The player's health. Who has died is asked whether he wants to go on where he fell; else he begins at the start of
// the map again.
class G67_CharacterHeal : public Health {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr int defaultMaxHealth = 100;
  static constexpr float kAsksFor = 10;  // seconds, where there is no popup that asks

  static inline Ref<G67_CharacterHeal> Instance;

  Ref<CheckpointManager> _checkpointManager;
  Ref<Kestrin_RevivePopup> _revicePopup;  // may be missing
  Ref<ShieldButton> m_shield;             // holds for a moment when he goes on; may be missing

  void AddMaxHealth(int amount) { SetMaxHealth(maxHealth + amount); }
  void ResetMaxHealth() { SetMaxHealth(defaultMaxHealth); }
  void SetMaxHealth(int health);  // he has all of it at once
  void Revive();                  // where he fell
  void ReturnToStart();

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  bool IsShielded() const override;
  void Died() override;
  void CameBack() override;

 private:
  void Ask();

  Vec3 m_stoodAt{0};
};
