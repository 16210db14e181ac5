#pragma once

#include "collections/zones/MapController.h"
#include "gameplay/machines/SphereZone.h"

// The maps of a game of climbing or training. Each makes everybody stronger, and on each the player begins anew:
//
//   maps.OnMapShown.Add(money, [&](const TeleportLocation& map) { money.m_mapMultiplier = map.m_moneyMultiplier; });
//
// Whatever is an IResettable begins anew with it.
class HeightMapController : public MapController {
 public:
  Ref<Object> m_player;             // his IClimbStats hears of each map
  Ref<Transform> m_playerResetPos;  // he looks the same way
  Ref<SphereZone> m_sphereVis;      // where rivals appear, on the ground at 0

  void ResetPlayer();
  void SetPlayerMultiplierScaled(float factor);  // times what the map gives him

 protected:
  void ShowMap() override;
  void ResetBots() override;
};
