/*
 * Changes the map in a fixed order: number, giants' origin, listeners, then everybody's respawn. A
 * refusal changes nothing.
 */
#include "games/money_run/bridge/G67_World.h"

#include "characters/checkpoints/CheckpointManager.h"
#include "engine/data/Texts.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "games/money_run/giants/G67_EnemyPool.h"

bool G67_World::GoToMap(int map) {
  if (map == 2 && G67_Rebirth::Instance->GetRebirthCount() < kRebirthsForMap2) {
    G67_NotifyManager::ShowTopNotice(Format("It opens after {0} rebirths!", kRebirthsForMap2), Colour(0, 1, 0), 2);
    return false;
  }
  // First, because CurrentMap reads it: the giants' place below must already be the new map's.
  _currentMap = map;
  const Transform& giants = *CurrentMap().giants;
  G67_EnemyPool::Instance->transform().Place(giants.Position(), giants.Rotation());
  OnMapChanged.Raise(map);
  _checkpointManager->RespawnAll();
  return true;
}
