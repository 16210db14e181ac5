#pragma once

#include "collections/eggs/HatchEggPopup.h"
#include "core/lessons/TutorialProgress.h"
#include "ui/markers/GuideLine.h"

// Shows a new player the way to the first egg of his map while he can pay it, until he has hatched one. Once in each
// game, after its lessons: they have lines of their own.
class FirstEggGuide : public Component {
 public:
  Ref<MoneyController> m_coins;
  Ref<HatchEggPopup> m_hatching;
  Ref<GuideLine> m_guideLine;
  Ref<Transform> m_target1, m_target2;  // from the player to the egg

  bool CanPay() const { return m_coins->m_totalMoney >= m_hatching->FirstPrice(); }

 protected:
  void Begin() override;
  void Frame() override { m_guideLine->object().SetActive(CanPay() && TutorialProgress::IsFinished()); }
};
