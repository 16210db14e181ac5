#pragma once

#include "engine/effects/Particles.h"

// A spot of light that wanders from place to place, and celebrates at the last one: that is where to go.
class Escape_StageLight : public Component {
 public:
  std::vector<Ref<Transform>> _listPoint;
  float m_WaitTime = 2;      // at each of them
  Ref<Object> m_pointLight;  // what is seen of it
  Ref<Particles> m_particalConfeti;
  Ref<Transform> m_CurrentTarget;  // none: there is no show

  void PlayShow();  // nothing, while there is one

 protected:
  void Begin() override;
  void TurnedOff() override;

 private:
  Routine Show();
  void ShowConfetti();
  void HideConfetti();

  Vec3 m_start{0};
  RoutineHandle m_show;
};
