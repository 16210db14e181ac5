/*
 * Takes the player from his death back into the game. A shield revives him at once; otherwise,
 * after TimePlayerDie, he either gets up where he is or is asked by the popup. Whoever accepts
 * goes through ReviveInPlace, whoever declines wakes in his cell in a new game. Dead returns at
 * once while he is dead already, so one death starts one such course, and onRespawn is handed
 * along to its end.
 */
#include "games/prison_dig/inmates/Dig_StateMachineInitializer.h"

#include "characters/Layers.h"
#include "characters/ShieldComponent.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/home/HomeUIController.h"
#include "engine/physics/Physics.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/inmates/Dig_Guard.h"

namespace {

// Along the corridor, away from where the guard walks on to; none: there is no room to run.
std::optional<Vec3> FindFlight(Vec3 from) {
  constexpr float kOpen = 4;  // metres; a corridor is less wide
  const Vec3 away = from - Dig_RoomManager::Instance->guard->NextPost();
  std::optional<Vec3> best;
  // Of the open ways the one with the largest dot product wins, the one that leads away most. If
  // only the way towards the guard is open, that one is taken.
  for (const Vec3 way : {kForward, -kForward, kRight, -kRight}) {
    const bool isOpen = !Physics::Raycast(from + kUp, way, kOpen, LayerMask(kDefaultLayer) | kFenceLayer);
    if (isOpen && (!best || dot(way, away) > dot(*best, away))) best = way;
  }
  return best;
}

}  // namespace

void Dig_StateMachineInitializer::Wake() {
  Instance = *this;
  Kestrin_StateMachineInitializer::Wake();
}

void Dig_StateMachineInitializer::Dead(Callback onRespawn, bool offerRevive) {
  if (IsDead()) return;
  if (ShieldComponent::isShield) return Get<Dig_Player>().Revive(true);
  Kestrin_StateMachineInitializer::Dead(onRespawn);
  AnalyticsLogger::LogEvent(GameConstants::PlayerDeadEventName(),
                            {{GameConstants::ParamDateIndex, Dig_DataController::Day()}});
  // The callback is copied into each lambda, because Dead has long returned when they run.
  After(Dig_DataController::TimePlayerDie, [this, onRespawn, offerRevive] {
    if (!offerRevive) return RespawnWithoutRevive(onRespawn);
    revivalPopup->ShowWithCallbacks([this, onRespawn] { ReviveInPlace(onRespawn); },
                                    [this, onRespawn] { RespawnAfterDeclinedRevive(onRespawn); });
  });
}

void Dig_StateMachineInitializer::ReviveInPlace(Callback then) {
  Kestrin_StateMachineInitializer::ReviveInPlace(std::move(then));
  Get<Dig_Player>().Revive(true);
  // Searched from where he gets up. If no way is open, he keeps looking where he looked.
  if (const auto way = FindFlight(Position())) Dig_CamController::Instance->LookAlong(*way);
}

// He fell out of the world, or ran into something deadly.
void Dig_StateMachineInitializer::RespawnWithoutRevive(Callback then) { ReviveInPlace(std::move(then)); }

void Dig_StateMachineInitializer::RespawnAfterDeclinedRevive(Callback then) {
  ReturnToCell();
  Dig_GameManager::Instance->NewGame();
  // The callback is handed on only after NewGame, so what it does already meets the new game.
  Kestrin_StateMachineInitializer::RespawnAfterDeclinedRevive(std::move(then));
  Get<Dig_Player>().Revive(false);
  HomeUIController::ShowNotify("Caught! You begin anew on day 1.");
}

void Dig_StateMachineInitializer::ReturnToCell() {
  // This must be set by now: it gives both the place and the direction in which he looks.
  const Transform& bed = *Dig_GameManager::Instance->respawnPos;
  PlayerSpawnReset::Instance->TeleportPlayer(bed, true);
  Dig_CamController::Instance->LookAlong(bed.Forward());  // he has looked down at his digging
}
