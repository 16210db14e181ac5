#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/interface/Text.h"
#include "ui/money/MoneyController.h"

// A plate on the ground that says how many cups it takes, and what it then gives.
class KB_StatPadEntry : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    int gives = 1;
    double cups = 0;
  };
  void Build(const Settings& settings);

  int m_baseStat = 1;
  double m_moneyRequirement = 0;
  Ref<MeshRenderer> m_renderer;
  Ref<Text> m_requirementCupText, m_boostSpeedText;

  void ShowTexts() const;
};

// A row of plates. The last one for which the player has enough cups says what a step of his gives.
class StatWalkingPad : public Component {
 public:
  std::vector<Ref<KB_StatPadEntry>> m_pads;  // from the cheapest on
  Ref<MoneyController> m_money;
  MaterialRef m_lockedMaterial, m_currentMaterial, m_unlockedMaterial;
  Event<int> OnNewStatSet;

 protected:
  void Wake() override;
  void Begin() override;

 private:
  void Evaluate(double cups);
  int m_current = -1;
};
