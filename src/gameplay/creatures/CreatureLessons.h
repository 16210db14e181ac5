#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "core/lessons/TutorialRunner.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/creatures/Brainrot_BaseManager.h"
#include "ui/buttons/ButtonEffectLogic.h"
#include "ui/money/MoneyController.h"

class PlinthToolBar;

// The steps of tutorials in games with creatures. Most go like this:
//
//   auto& carry = tutorial.Then<TB_CarryBrainrotStep>("Grab a creature!", [&](auto& step) { step.m_user = carrier; });
//   TeachToBringHome(tutorial, carry, carrier);
//   TeachToBuySpeed(tutorial, shop.FirstButton(), stall.transform(), money);

// Until the player carries something. It leads him to the nearest creature of the most common tier, and marks it.
class TB_CarryBrainrotStep : public TutorialStep {
 public:
  Ref<BrainrotCarrier> m_user;
  bool m_marksIt = true;  // off where something else does

  void BeginStep() override { m_target = nullptr; }
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override;

 protected:
  virtual const Transform* PickTarget() const;  // where there is something to take; none: nowhere at present

 private:
  void Look();

  Ref<const Transform> m_target;
  Ref<Object> m_marker;  // from its first use on
  float m_sinceLook = 0;
};

// Until one stands in his base. Who drops it goes back to the second successor.
class TB_PlaceInBaseStep : public TutorialStep {
 public:
  Ref<Brainrot_BaseManager> m_base;
  Ref<BrainrotCarrier> m_user;

  void BeginStep() override;
  void OnUpdate(float dt) override;
  void Finish() override;
  bool IsDone() override { return !m_base->m_activeSlots.empty(); }

 private:
  Ref<PlinthToolBar> m_toolbar;  // may be missing
};

// About the money that his creatures earn: leads him to a plate where some waits. Without a creature on a plate he has
// to begin again with the first step.
class TB_PlateStep : public TutorialStep {
 public:
  Ref<BrainrotCarrier> m_player;
  Ref<TutorialStep> m_carry;

  void OnUpdate(float dt) override;
  void Finish() override;

 private:
  void LeadTo(const Brainrot_BaseSlot* slot);
  void Say(const std::string& text);

  std::string m_text;  // its own, while it says something else
};

// Until a plate has paid him.
class TB_CollectPlateStep : public TB_PlateStep {
 public:
  void BeginStep() override;
  void Finish() override;
  bool IsDone() override { return false; }
};

class TB_MoneyGoalStep : public TB_PlateStep {
 public:
  Ref<MoneyController> m_moneyController;
  double m_goal = 233;  // the first speed

  void OnUpdate(float dt) override { IsDone() ? Complete(true, 0) : TB_PlateStep::OnUpdate(dt); }
  bool IsDone() override { return m_moneyController->m_totalMoney >= m_goal; }
};

// Until he has tapped the first speed in the shop.
class TB_SpeedShopStep : public TutorialStep {
 public:
  Ref<G67_CharacterSpeed> m_speed;
  Ref<ButtonEffectLogic> m_buySpeedButton;
  Ref<Transform> m_shopZone;

  void BeginStep() override;
  void Finish() override;
  bool IsDone() override { return m_speed->GetCurrentSpeed() > static_cast<float>(m_speed->_defaultSpeed); }
};

// Something happens, and the tutorial goes on.
class TB_EventStep : public TutorialStep {
 public:
  TB_EventStep() { HasText = false; }
  Event<> m_event;

  void BeginStep() override {
    m_event.Raise();
    Complete(true, 0);
  }
  bool IsDone() override { return false; }
};

// To set down what he has, and to collect what it earns. Who drops it begins again with `carry`.
void TeachToBringHome(TutorialRunner& tutorial, TutorialStep& carry, BrainrotCarrier& player);
// After that: to earn the money for a first speed, and to buy it.
void TeachToBuySpeed(TutorialRunner& tutorial, ButtonEffectLogic& buy, Transform& shop, MoneyController& money);
