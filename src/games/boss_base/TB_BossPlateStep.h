#pragma once

#include "gameplay/creatures/CreatureLessons.h"
#include "games/boss_base/SFB_BossBase.h"

// Until the player carries something. It leads him to a plate.
class TB_BossPlateStep : public TB_CarryBrainrotStep {
 public:
  Ref<SFB_BossBase> m_house;

 protected:
  const Transform* PickTarget() const override {
    const SFB_BasePlate* plate = m_house->FreePlate();
    return plate ? &plate->transform() : nullptr;
  }
};
