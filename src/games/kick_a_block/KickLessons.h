#pragma once

#include "core/lessons/TutorialStep.h"
#include "games/kick_a_block/KickBlock_KickButtonUI.h"
#include "games/kick_a_block/KickPopup.h"
#include "games/kick_a_block/UpgradableGear_ShopPopup.h"

// He has a barbell, be it the free one or one for an advertisement.
class HasBarbellCondition : public TutorialCondition {
 public:
  bool IsMet() override { return UpgradableGear_DataHolder::GetEquippedIndex() >= 0; }
};

// To get a first barbell: leads to where they are sold.
class TB_GearShopStep : public TutorialStep {
 public:
  Ref<UpgradableGear_ShopPopup> m_shop;
  Ref<Transform> m_shopZone, m_player;
  Ref<TutorialCondition> m_condition;
  bool PollCondition = true;    // it may come to hold in any way
  bool TriggerOnBought = true;  // a tap on the first row counts

  void BeginStep() override;
  void Finish() override;
  bool IsDone() override { return m_condition->IsMet(); }

 private:
  ButtonEffectLogic& BuyButton() const;
  RoutineHandle m_polling;
  Routine Poll();
};

// To hold it until he is strong enough.
class TB_GearSlotStep : public TutorialStep {
 public:
  Ref<UpgradableGear_ShopPopup> m_gearShopPopup;
  Ref<MoneyController> m_kickStrength;
  double m_enough = 30;

  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override { return m_kickStrength->m_totalMoney > m_enough; }
};

// To tap the bar: leads to where one kicks, and points at what is to be tapped next.
class KickBlock_TapTutorialStep : public TutorialStep {
 public:
  static constexpr float kWatchesFor = 2;  // seconds, before the hand points at the bar

  Ref<KickPopup> m_popup;
  Ref<KickBlock_KickButtonUI> m_button;
  Ref<Transform> m_player, m_kickArea;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  // He may have one to set down from his last visit.
  bool IsDone() override { return !m_button->m_carrier->m_currentHoldingBrainrots.empty(); }

 private:
  float m_open = 0;  // seconds
};
