#pragma once

#include "engine/animation/Animator.h"
#include "games/prison_dig/Dig_Assets.h"
#include "games/prison_dig/Dig_BaseInteract.h"
#include "games/prison_dig/inmates/Dig_SpeechBubble.h"

// Serves lunch out of her own beak, one meal a day. Who still learns gets one at any time: else he might be stuck
// without energy, finds and money.
class Dig_Chef : public Dig_BaseInteract {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
  };
  void Build(const Settings& settings);

  void Highlight() override;
  void Unhighlight() override;

 protected:
  void Wake() override;
  void OnInteract() override;

 private:
  void ServeLunch();
  void ClearLunch();

  AnimatorRef myAnim;
  Ref<Dig_SpeechBubble> m_bubble;
  Dig_ModelApplier m_plate;
  const Dig_FoodData_SO* currentFood = nullptr;
  bool servedToday = false;
};
