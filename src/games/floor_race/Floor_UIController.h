#pragma once

#include "engine/interface/Image.h"
#include "ui/buttons/ButtonEffectLogic.h"

// The screen of the floor races: the button that trains, twice the speed points for an advertisement, and the health.
class Floor_UIController : public Component {
 public:
  static inline Ref<Floor_UIController> Instance;
  static constexpr float kBoostSeconds = 120;

  Ref<ButtonEffectLogic> buttonTraining, buttonBoostSpeed;
  Ref<Image> boostSpeedFiller, heathBar;
  Ref<Object> _tutorialTraining;  // says what the first of them is for
  std::vector<Ref<Object>> m_later;  // what else there is on the screen: not before he has trained once

  void Build();
  void SetTrainingHintVisible(bool visible);
  void ShowLater();
  void SetHealthBar(float share);
  void AddBoostTime();
  float BoostSecondsLeft() const { return bootsTimer; }

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;

 private:
  void AddTrainingButton();
  void AddBoostButton();
  Routine Boost();

  float m_boostTotal = 0;  // of all that was added since it began
  float bootsTimer = 0;    // seconds left
};
