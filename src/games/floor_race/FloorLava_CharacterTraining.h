#pragma once

#include "engine/effects/Particles.h"
#include "games/floor_race/BaseFloor_CharacterTraining.h"

// Burns in lava, a little every second.
class FloorLava_CharacterTraining : public BaseFloor_CharacterTraining {
 public:
  Ref<Particles> smokeEffect;  // off the player while he burns

 protected:
  void TickTraining(float dt) override;
  void HazardCame() override { SetInLava(true); }
  void HazardWent() override { SetInLava(false); }

 private:
  void SetInLava(bool inLava);
  bool m_inLava = false;
};
