#pragma once

#include "gameplay/creatures/Brainrot_BaseManager.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "games/lucky_block/Lucky_BlockManager.h"
#include "games/lucky_block/Lucky_ShopPopup.h"

// Leads to whatever the present step is about.
class Lucky_Direction : public Kestrin_Direction {
 public:
  Ref<Lucky_BlockManager> m_blocks;
  Ref<Transform> m_shop, m_door;
  Ref<Brainrot_BaseManager> m_base;

  void Init() override;
  void ResolveTarget() override;
};

// The first minutes: buy a pickaxe, break a block, carry home what was in it,
// collect what it earns. A step is over when what it asks for is so, however
// that came about; who loses his creature on the way goes a step back.
class Lucky_TutorialController : public Kestrin_TutorialController {
 public:
  Ref<Object> m_panel;  // around the text
  Ref<PlinthToolBar> m_toolbar;
  Ref<Lucky_ShopPopup> m_shop;
  Ref<MoneyController> m_money;
  Ref<Brainrot_BaseManager> m_base;
  Ref<Object> m_marker;  // over the goal, with its distance

  void StartLessons();  // once everything else is there

 protected:
  void Wake() override;
  void Frame() override;
  void OnTutorialStarted() override;
  void OnTutorialCompleted() override;
  void ShowCurrentStep() override;
  void FinishTutorial() override;
  int ResumeAt(int saved) const override;
  float PauseAfter(int step) const override;
  int StoredProgress() const override;
  void StoreProgress(int progress) const override;

 private:
  bool IsStepDone() const;
  bool HoldsPickaxe() const;
  void GoBackIfLost();
  void Point() const;

  double m_lastMoney = 0;
  int m_earned = 0;  // before he took the creature back: it still counts
};
