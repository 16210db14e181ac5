#pragma once

#include "engine/interface/Image.h"
#include "gameplay/screen/GainBoost.h"
#include "ui/buttons/ButtonEffectLogic.h"

// The screen of the floor races: the button that trains, twice the speed points for an advertisement, and the health.
class Floor_UIController : public Component {
 public:
  static inline Ref<Floor_UIController> Instance;

  Ref<ButtonEffectLogic> buttonTraining;
  Ref<GainBoost> buttonBoostSpeed;
  Ref<Image> heathBar;
  Ref<Object> _tutorialTraining;     // says what the first of them is for
  std::vector<Ref<Object>> m_later;  // what else there is on the screen: not before he has trained once

  void Build();
  void SetTrainingHintVisible(bool visible);
  void ShowLater();
  void SetHealthBar(float share);

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;

 private:
  void AddTrainingButton();
};
