#pragma once

#include "gameplay/lessons/Kestrin_TutorialController.h"

// The first minute: roll up the carpet, dig, sell, eat. Whoever is needed for a step says what was done:
//
//   if (Dig_TutorController::Teaches(Dig_DataController::SellItem)) Dig_TutorController::Instance->AddProgress(1);
class Dig_TutorController : public Kestrin_TutorialController {
 public:
  static constexpr int kPriority = WakeOrder::Registers;
  static inline Ref<Dig_TutorController> Instance;

  static bool Teaches(int step) { return Instance && Instance->Runs() && Instance->CurrentStep() == step; }
  static void RefreshGuide();  // whom he is led to may have changed
  static bool LeadsTo(const Transform& place);
  static bool LeadsToEarth();  // he has to dig now
  static void ShowWay();       // he looks where the arrows lead, if there are any

 protected:
  void Wake() override { Instance = *this; }
  void OnTutorialStarted() override;
  void OnTutorialCompleted() override;
  void FinishTutorial() override;
  int StoredProgress() const override;
  void StoreProgress(int progress) const override;

 private:
  bool IsLost() const;
  Routine TellWhatNext();

  TweenHandle m_looksAgain;
  Vec3 m_shown{0};  // where he has looked
};

// Leads to the hole, to who buys, and to who sells food; he looks there, too. Whoever has spent his money before is led
// to more of it first.
class Dig_Direction : public Kestrin_Direction {
 public:
  void ResolveTarget() override;

 private:
  static Transform* FindEarth();
  static Transform* FindFood();
};
