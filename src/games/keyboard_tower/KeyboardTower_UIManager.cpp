/*
 * Builds the buttons and the fuel display of the tower, and ties them to the game manager and the
 * player's carpet. Wake connects what lies in this component's own fields; Begin connects what
 * needs the game manager's Instance, which is set in that one's Wake. The lent carpet reports its
 * start and end through OnCarpet, and SetCarpet then switches model, fuel, sound, flight and popup
 * together.
 */
#include "games/keyboard_tower/KeyboardTower_UIManager.h"

#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "core/Utils_UIController.h"
#include "core/ads/RewardButtonGate.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/Lists.h"
#include "games/keyboard_tower/KeyboardTower_GameManager.h"

LentCarpet::LentCarpet() {
  m_placement = where::rw_carpet;
  m_event = "rw_carpet";
  // The inherited duration serves as the carpet's flying time here; SetCarpet hands the same value
  // to the fuel display, so both run out together.
  _timeDoubleSpeed = 75;
}

void KeyboardTower_UIManager::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  constexpr Vec2 kButton{104, 104};
  rewardButtonSummonCarpet =
      Add<LentCarpet>("Carpet", {.at = At::TopRight(28, 156), .size = kButton, .icon = "model/flying-carpet"});
  rewardButtonSkip = Add<ButtonEffectLogic>(
      "Next flag", {.at = At::TopRight(28, 280), .size = kButton, .icon = "flag", .colour = Colours::Purple});
  rewardButtonSkip->With<RewardButtonGate>();
  inputField = Add<CheckpointField>("Flag number", {.at = At::TopLeft(28, 156)});
  fuelCarpet = Add<FuelCarpetGraphic>("Fuel", {.at = At::Top(176)});
  fuelCarpet->warningSeconds = 10;
}

void KeyboardTower_UIManager::Wake() {
  if (!Instance) Instance = *this;
  rewardButtonSummonCarpet->OnCarpet.Add(*this, &KeyboardTower_UIManager::SetCarpet);
  const bool offersAds = Utils_UIController::on_off_reward_button();
  carpetPopup->m_carpetButton->object().SetActive(offersAds);
  // Without rewarded advertisements the buttons for them stay unconnected; ShowSkip hides the one
  // for the next flag as well.
  if (!offersAds) return;
  rewardButtonSkip->OnClick.Add(*this, [] { KeyboardTower_GameManager::Instance->cpManager->SkipCheckpointByAd(); });
  carpetPopup->m_carpetButton->OnClick.Add(*this, &KeyboardTower_UIManager::ShowCarpetRewardedAd);
}

void KeyboardTower_UIManager::Begin() {
  KeyboardTower_GameManager& game = *KeyboardTower_GameManager::Instance;
  game.cpManager->OnCheckpointChanged.Add(*this, &KeyboardTower_UIManager::ShowSkip);
  inputField->m_course = game.cpManager;
  // By way of GoToCheckpoint, so that a jump by number pays nothing.
  inputField->OnAsked.Add(game, &KeyboardTower_GameManager::GoToCheckpoint);
  carpet->Get<ReturnNotifier>().OnReturning.Add(*this, &KeyboardTower_UIManager::LimitFlight);
  ShowSkip();
}

// Past the last flag there is nothing to skip to.
void KeyboardTower_UIManager::ShowSkip() const {
  const bool hasNext = KeyboardTower_GameManager::Instance->cpManager->GetNextCheckpointInfo();
  rewardButtonSkip->object().SetActive(hasNext && Utils_UIController::on_off_reward_button());
}

void KeyboardTower_UIManager::SetCarpet(bool on) {
  if (m_carpetModel) m_carpetModel->SetActive(on);
  on ? fuelCarpet->StartCountdown(rewardButtonSummonCarpet->_timeDoubleSpeed) : fuelCarpet->Hide();
  AudioManager::SetLoopPlaying("carpet-flies", on);
  if (!carpet) return;
  // Before canFly, so that he doesn't start with the ceiling of an earlier flight.
  if (on) LimitFlight();
  carpet->canFly = on;
  auto& brain = carpet->Get<PlinthPlayerBrain>();
  // Holds the button down for him for as long as the carpet is lent.
  on ? brain.PressActionB() : brain.ReleaseActionB();
  if (on && carpetPopup->isShow) carpetPopup->Hide();  // not sooner: who waits for it doesn't fall meanwhile
}

// Anew where he is put at a flag, but not where he flies past one: else one carpet would carry him to the top.
void KeyboardTower_UIManager::LimitFlight() const {
  const CheckpointManager& course = *KeyboardTower_GameManager::Instance->cpManager;
  const Object& flag = *course.GetCheckpoints()[static_cast<std::size_t>(course.GetPlayerCheckpoint())];
  // With the flag at a height of 20 and a rise of 36 he gets up to 56, or to m_top if that is
  // lower.
  carpet->m_ceiling = std::min(flag.transform().Position().y + m_carpetRises, m_top);
}

// The loop is played by AudioManager, not by this component, and would go on without it.
void KeyboardTower_UIManager::TurnedOff() { AudioManager::SetLoopPlaying("carpet-flies", false); }
