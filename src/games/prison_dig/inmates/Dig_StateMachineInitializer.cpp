#include "games/prison_dig/inmates/Dig_StateMachineInitializer.h"

#include "characters/ShieldComponent.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/home/HomeUIController.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Player.h"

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
  After(Dig_DataController::TimePlayerDie, [this, onRespawn, offerRevive] {
    if (!offerRevive) return RespawnWithoutRevive(onRespawn);
    revivalPopup->ShowWithCallbacks([this, onRespawn] { ReviveInPlace(onRespawn); },
                                    [this, onRespawn] { RespawnAfterDeclinedRevive(onRespawn); });
  });
}

void Dig_StateMachineInitializer::ReviveInPlace(Callback then) {
  Kestrin_StateMachineInitializer::ReviveInPlace(std::move(then));
  Get<Dig_Player>().Revive(true);
}

// He fell out of the world, or ran into something deadly.
void Dig_StateMachineInitializer::RespawnWithoutRevive(Callback then) { ReviveInPlace(std::move(then)); }

void Dig_StateMachineInitializer::RespawnAfterDeclinedRevive(Callback then) {
  ReturnToCell();
  Dig_GameManager::Instance->NewGame();
  Kestrin_StateMachineInitializer::RespawnAfterDeclinedRevive(std::move(then));
  Get<Dig_Player>().Revive(false);
  HomeUIController::ShowNotify("Caught! You begin anew on day 1.");
}

void Dig_StateMachineInitializer::ReturnToCell() {
  PlayerSpawnReset::Instance->TeleportPlayer(*Dig_GameManager::Instance->respawnPos, true);
}
