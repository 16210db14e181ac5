#pragma once

#include "characters/moving/PlinthStat.h"
#include "characters/player/PlayerRig.h"
#include "collections/pets/AIPetRandomizer.h"
#include "collections/zones/MapZones.h"
#include "engine/graphics/Surroundings.h"

// The maps of the yard: each has a lawn of its own, and there the same nests and pedestals offer something else. It
// also says what a coin is worth.
class YardMaps : public Component {
 public:
  static constexpr double kCoin = 2.5;

  MapData_SO m_locations;
  std::vector<Surroundings> m_skies;  // one for each
  std::function<void()> m_toStart;    // takes the player there

  Ref<MapZones> m_zones;
  Ref<AIPetRandomizer> m_bots;
  Ref<PlinthStat> m_worth;  // of a coin

  void GoTo(int location);
  void SetRebirthMultiplier(float multiplier);

 protected:
  void Begin() override { Apply(); }

 private:
  const TeleportLocation& Here() const;
  void Apply();
  void ShowWorth() { m_worth->SetBase(kCoin * Here().m_moneyMultiplier * m_rebirthMultiplier); }

  float m_rebirthMultiplier = 1;
};
