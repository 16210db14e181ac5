/*
 * Adds a fresh start for player, bots and resettable things to each change of map, and passes the
 * map's climbing multiplier on to the player.
 */
#include "collections/zones/HeightMapController.h"

#include "characters/player/PlayerSpawnReset.h"
#include "gameplay/bots/ClimberAIBase.h"

void HeightMapController::ShowMap() {
  // The base comes first, so that the new ground is active before the player is put on it.
  MapController::ShowMap();
  ResetPlayer();
  for (IResettable* thing : FindAllInScene<IResettable>(Search::All)) thing->ResetState();
}

void HeightMapController::ResetPlayer() {
  PlayerSpawnReset::Instance->TeleportPlayer(m_playerResetPos->Position(), m_playerResetPos->Rotation());
  SetPlayerMultiplierScaled(1);
}

void HeightMapController::SetPlayerMultiplierScaled(float factor) {
  // A map's 3 and a factor of 2 make 6; the factor lasts until ResetPlayer sets 1 again.
  if (auto* climbs = m_player->FindBelow<IClimbStats>()) climbs->SetGlobalMultiplier(Here().m_climbMultiplier * factor);
}

void HeightMapController::ResetBots() {
  constexpr float kAboveGround = 0.1f;
  for (ClimberAIBase* bot : m_bots->object().FindAllBelow<ClimberAIBase>(Search::All)) {
    const Vec3 point = m_sphereVis->RandomPoint();
    // Only x and z of the random point count; the height is fixed just above the ground.
    bot->PlaceAt({point.x, kAboveGround, point.z});
  }
  MapController::ResetBots();
}
