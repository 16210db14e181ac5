#pragma once

#include "games/floor_race/BaseFloor_CharacterTraining.h"

// Is hit and swept away by a wave. Then nothing hurts him for a moment.
class FloorTsunami_CharacterTraining : public BaseFloor_CharacterTraining {
 public:
  bool TakeWaveHit(int damage);  // true: it has killed him

 protected:
  void TickTraining(float dt) override;
  void HazardCame() override;

 private:
  bool m_canDamage = true;
};
