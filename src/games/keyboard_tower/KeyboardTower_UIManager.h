#pragma once

#include "characters/moving/FlyingCarpetMovement.h"
#include "gameplay/screen/AdSpeedBoostButton.h"
#include "gameplay/screen/CheckpointField.h"
#include "gameplay/screen/GameMenuButtons.h"
#include "games/keyboard_tower/CarpetPopup.h"
#include "games/keyboard_tower/FuelCarpetGraphic.h"
#include "games/keyboard_tower/KeyboardTower_FallRespawnPopup.h"

// Lends the player a flying carpet for an advertisement.
class LentCarpet : public AdSpeedBoostButton {
 public:
  LentCarpet();

  Event<bool> OnCarpet;  // on, or over

 protected:
  void ApplyBonus() override { OnCarpet.Raise(true); }
  void RemoveBonus() override { OnCarpet.Raise(false); }
};

// What the screen of the tower offers: a carpet, the next flag, and the way to any other one by its number.
class KeyboardTower_UIManager : public Component {
 public:
  static inline Ref<KeyboardTower_UIManager> Instance;

  Ref<ButtonEffectLogic> rewardButtonSkip;
  Ref<CheckpointField> inputField;
  Ref<LentCarpet> rewardButtonSummonCarpet;
  Ref<FuelCarpetGraphic> fuelCarpet;
  Ref<CarpetPopup> carpetPopup;
  Ref<KeyboardTower_FallRespawnPopup> fallRespawnPopup;
  Ref<FlyingCarpetMovement> carpet;
  Ref<Object> m_carpetModel;  // below his feet
  float m_carpetRises = 36;   // metres above where he was put last: a third of the tower
  float m_top = kInfinity;    // and never higher than this

  void Build();
  void ShowCarpetRewardedAd() const { rewardButtonSummonCarpet->RequestBoost(); }

 protected:
  void Wake() override;
  void Begin() override;
  void TurnedOff() override;

 private:
  void SetCarpet(bool on);
  void LimitFlight() const;
  void ShowSkip() const;
};
