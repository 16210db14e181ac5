#include "games/school_training/School_Checkpoint.h"

#include "characters/checkpoints/FlagCheckpoint.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "games/school_training/School_CheckpointPopup.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "games/school_training/School_StateMachineInitializer.h"
#include "ui/UIController.h"

void School_Checkpoint::Wake() {
  const School_DataController& data = *School_DataController::Instance;
  if (index == kBoard) return;
  SetPrice(Kestrin_BuyType::Ads, data.GetCurrentMapData().rwCheckpoints.at(static_cast<std::size_t>(index)).price);
  if (data.IsCheckpointActivated(data.CurrentMap(), index)) ShowActivated();
}

bool School_Checkpoint::CanShowPrompt() const {
  const bool isHere = !m_room || m_room->Has(School_StateMachineInitializer::Instance->object());
  return isHere && !m_activated && School_BaseInteract::CanShowPrompt();
}

void School_Checkpoint::ShowActivated() {
  m_activated = true;
  if (auto* flag = Find<FlagCheckpoint>()) flag->Activate();
}

void School_Checkpoint::Use() {
  if (index == kBoard) return UIController::ShowElement<School_CheckpointPopup>();
  School_DataController& data = *School_DataController::Instance;
  data.SetCheckpointActivated(data.CurrentMap(), index, true);
  ShowActivated();
  ParticleManager::PlayConfetti();
  AnalyticsLogger::LogEvent(GameConstants::RewardedBuyCheckpointEventName(),
                            {{GameConstants::ParamCheckpointIndex, std::to_string(index)}});
}

void School_Checkpoint::TeleportHere() const {
  if (School_StateMachineInitializer::Instance->IsDead()) return;
  School_GameController::Instance->indexRoom = index;
  PlayerSpawnReset::Instance->TeleportPlayer(*telePos, true);
}
