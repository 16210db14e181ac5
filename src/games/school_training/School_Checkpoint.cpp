/*
 * Offers a room's flag for advertisements and, at the board, opens the list of flags already
 * raised. Wake takes the price and the stored state from School_DataController, which therefore
 * has to wake earlier. Use stores a newly raised flag and shows it, and TeleportHere brings the
 * player back to it.
 */
#include "games/school_training/School_Checkpoint.h"

#include "characters/checkpoints/FlagCheckpoint.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "games/school_training/School_CheckpointPopup.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "games/school_training/School_StateMachineInitializer.h"
#include "ui/UIController.h"

void School_Checkpoint::Wake() {
  const School_DataController& data = *School_DataController::Instance;
  // The board's index is -1, which would be out of range in the list of rooms below.
  if (index == kBoard) return;
  SetPrice(Kestrin_BuyType::Ads, data.GetCurrentMapData().rwCheckpoints.at(static_cast<std::size_t>(index)).price);
  if (data.IsCheckpointActivated(data.CurrentMap(), index)) ShowActivated();
}

// Where there are no advertisements nobody raises one, and the board has nowhere to lead to.
bool School_Checkpoint::HasFlags() {
  const School_DataController& data = *School_DataController::Instance;
  return Utils_UIController::on_off_reward_button() ||
         std::ranges::count(data.GetCheckpointFlags(data.CurrentMap()), true) > 0;
}

// Without a room the check of place falls away. A raised flag is never offered again, so nobody
// pays for it twice.
bool School_Checkpoint::CanShowPrompt() const {
  if (index == kBoard && !HasFlags()) return false;
  const bool isHere = !m_room || m_room->Has(School_StateMachineInitializer::Instance->object());
  return isHere && !m_activated && School_BaseInteract::CanShowPrompt();
}

void School_Checkpoint::ShowActivated() {
  m_activated = true;
  // The flag model is optional; the activated state counts without it.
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
  // The run now counts from this room, even if he had been farther: at index 2 the third room is
  // the one reached.
  School_GameController::Instance->indexRoom = index;
  PlayerSpawnReset::Instance->TeleportPlayer(*telePos, true);
}
