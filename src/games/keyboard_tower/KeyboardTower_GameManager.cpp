#include "games/keyboard_tower/KeyboardTower_GameManager.h"

#include "characters/checkpoints/FlagCheckpoint.h"
#include "characters/moving/WalkingState.h"
#include "core/sound/AudioManager.h"
#include "engine/animation/Animator.h"
#include "games/keyboard_tower/TowerCourse.h"
#include "ui/GameUtils.h"
#include "ui/UIController.h"
#include "ui/markers/IndicatorController.h"

using keyboard_tower::kWay;

void KeyboardTower_GameManager::Wake() {
  CourseHub::Wake();
  Instance = *this;
  cpManager->OnCheckpointReached.Add(*this, [this] {
    if (m_pays) m_money->AddMoney(m_moneyAdd);
  });
  for (const auto& goesOn : {m_winPopup->btnClose, m_winPopup->m_againButton})
    goesOn->OnClick.Add(*this, &KeyboardTower_GameManager::BeginAnew);
}

void KeyboardTower_GameManager::Begin() {
  constexpr float kLooksEvery = 0.4f;  // seconds
  OfferSkins();
  Every(kLooksEvery, &KeyboardTower_GameManager::PointAhead, 0);
  cpManager->m_player->Get<CharacterMotor>().OnGroundedChanged.Add(*this, [this](bool lands) {
    if (lands) PointAhead();  // who hops on and on
  });
}

void KeyboardTower_GameManager::GoToCheckpoint(int index) {
  m_pays = false;
  SetPlayerCheckpoint(index);
  m_pays = true;
}

void KeyboardTower_GameManager::OfferSkins() {
  if (!m_skinsManager) return;
  m_skinIds =
      GameUtils::PickUnownedSkinIndices(static_cast<int>(m_skinPos.size()), m_skinsManager->ShopState->UnownedSkins());
  m_skinsManager->PlaceZones(m_skinPos);
  m_skinsManager->AssignSkins(m_skinIds);
}

void KeyboardTower_GameManager::OnPlayerDied() {
  CourseHub::OnPlayerDied();
  IndicatorController::HideIndicator(true);
}

// From storeys below it would point into the ceiling: there it leads to the next corner.
void KeyboardTower_GameManager::PointAhead() {
  constexpr float kAbove = 3;
  const auto& feet = cpManager->m_player->Get<CharacterMotor>();
  if (!feet.StableOnGround() && feet.Get<WalkingState>().StateActive()) return;  // a jump is no storey, a flight is
  const CheckpointInfo* next = cpManager->GetNextCheckpointInfo();
  const Vec3 goal = (next ? *next->transform : *m_top).Position(), player = feet.Position(),
             past = player - kWay.Corner(0);
  const bool isOnFirstSide = std::abs(past.x) < kWay.width / 2 && past.z > -kWay.width / 2;
  const int corner = std::max(kWay.CornerAbove(player.y), isOnFirstSide ? 1 : 0);
  const float seenFrom = feet.StableOnGround() ? 1 : 2;  // from a side farther down, only who flies crosses the well
  const bool isSeen = std::abs(goal.y - player.y) < seenFrom;
  m_next->SetPosition((isSeen ? goal : kWay.Corner(corner)) + kUp * kAbove);
  m_next->object().SetActive(true);
}

// The next run begins at the foot of the tower, also if he goes home from here. Until he goes on he stays: a thumb on
// the stick would carry him off.
void KeyboardTower_GameManager::Win() {
  constexpr float kDance = 2;  // seconds
  if (std::exchange(m_hasWon, true)) return;
  cpManager->m_player->CurrentCheckpointId = 0;
  cpManager->SaveCurrentCheckpoint(0);
  auto& winner = cpManager->m_player->Get<WalkingState>();
  winner.CanMove = false;
  winner.object().FindBelow<Animator>()->FadeTo("dance", 0.2f);
  AudioManager::PlayCongratsSound();
  After(kDance, [this] { UIController::Instance->ShowPopup(*m_winPopup); });
}

void KeyboardTower_GameManager::BeginAnew() {
  if (!std::exchange(m_hasWon, false)) return;
  for (const auto& checkpoint : cpManager->Checkpoints)
    if (auto* flag = checkpoint->Find<FlagCheckpoint>()) flag->Reset();
  for (const auto& bot : cpManager->m_bots) bot->CurrentCheckpointId = 0;
  cpManager->m_player->Get<WalkingState>().CanMove = true;
  cpManager->RespawnAll();
}
