/*
 * A pad collects advertisements and starts the crafting machine when there are enough. CanFill
 * refuses the ring while the player's house is full. An emptied ring asks for one advertisement,
 * and OnAdWatched counts it and renews the text.
 */
#include "games/base_stealing/houses/Reward_StartMachine.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/home/HomeUIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/popups/WatchAd.h"

void Reward_StartMachine::Wake() {
  ShowCount();
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

bool Reward_StartMachine::CanFill() {
  if (!Pilferix::Player::Instance->m_base->IsFull()) return true;
  HomeUIController::ShowNotify(GameConstants::TextNeedStorage);
  return false;
}

void Reward_StartMachine::OnRingEmpty() {
  WatchAd(*this, where::rw_brainrot_crafting_machine, &Reward_StartMachine::OnAdWatched);
  RefillRing();
}

void Reward_StartMachine::OnAdWatched() {
  // With 3 required the text goes 0/3, 1/3, 2/3 and back to 0/3, never 3/3.
  if (++m_adsWatched >= adsRequired) {
    m_adsWatched = 0;
    AnalyticsLogger::LogEvent(GameConstants::RewardedCraftingMachineEventName());
    machine->StartCrafting();
    Pilferix::Player::Instance->PlayBuySuccess();
  }
  ShowCount();
}
