/*
 * Chooses where a lesson step leads the player, by going through one house's plates and comparing
 * distances.
 */
#pragma once

#include "gameplay/creatures/CreatureLessons.h"
#include "games/boss_base/SFB_BossBase.h"

// Until the player carries something. It leads him to the nearest plate.
class TB_BossPlateStep : public TB_CarryBrainrotStep {
 public:
  Ref<SFB_BossBase> m_house;

 protected:
  const Transform* PickTarget() const override {
    const SFB_BasePlate* nearest = nullptr;
    // Empty plates are passed over, and of two equally near the earlier stays. Null if none holds
    // a creature.
    for (const auto& plate : m_house->m_plates)
      if (plate->HasBrainrot() && (!nearest || Distance(plate->Position(), m_user->Position()) <
                                                   Distance(nearest->Position(), m_user->Position())))
        nearest = plate.Get();
    return nearest ? &nearest->transform() : nullptr;
  }
};
