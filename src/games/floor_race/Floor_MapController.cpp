/*
 * Keeps the current room in the speed training controller, so it is saved with the player's
 * progress, and has his speed worked out again after the base class has changed the room.
 */
#include "games/floor_race/Floor_MapController.h"

#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"

int Floor_MapController::CurrentMap() const { return Floor_SpeedTrainingController::Instance->CurrentMap(); }
void Floor_MapController::KeepMap(int map) { Floor_SpeedTrainingController::Instance->SetCurrentMap(map); }

void Floor_MapController::TeleportToMap(int map) {
  MapController::TeleportToMap(map);
  BaseFloor_StateMachineInitializer::Instance->RecalculateMoveSpeed();
}
