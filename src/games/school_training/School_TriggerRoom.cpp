#include "games/school_training/School_TriggerRoom.h"

#include "core/AnalyticsTracker.h"
#include "core/ParticleManager.h"
#include "core/ads/AdsManager.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/lessons/QuestManager.h"
#include "games/school_training/School_DataController.h"
#include "games/school_training/School_GameController.h"
#include "games/school_training/School_StateMachineInitializer.h"

void School_TriggerRoom::Begin() {
  m_reward =
      School_DataController::Instance->GetCurrentMapData().rwCheckpoints.at(static_cast<std::size_t>(indexRoom)).reward;
}

void School_TriggerRoom::Came(Collider& who) {
  if (!who.HasTag(kPlayerTag)) return;
  actionTriggerEnter.Raise();
  int& reached = School_GameController::Instance->indexRoom;
  reached = std::max(reached, indexRoom);
}

// Who dies, is brought elsewhere or leaves the game also goes, wherever he is.
void School_TriggerRoom::Went(Collider& who) {
  constexpr float kJustBehind = 3;  // a checkpoint of the next room is farther
  if (!who.HasTag(kPlayerTag)) return;
  actionTriggerExit.Raise();
  const float past = who.Position().x - Position().x - Get<BoxCollider>().Size().x / 2;
  const auto& player = School_StateMachineInitializer::Instance;
  if (past >= 0 && past < kJustBehind && player && !player->IsDead() && School_GameController::Instance) CompleteRoom();
}

// A quest may ask for it on any lap; gems are there for the first.
void School_TriggerRoom::CompleteRoom() {
  if (const auto& quests = QuestManager::Instance) quests->ReportProgress(QuestType::Checkpoint, indexRoom);
  School_GameController& game = *School_GameController::Instance;
  if (indexRoom < game.indexRoom) return;
  game.indexRoom = indexRoom + 1;
  game.m_gems->AddMoney(m_reward);
  ParticleManager::PlayConfetti();
  AdsManager::ShowInterstitialWithBreakNotice(AnalyticsTracker::GetCurrentMiniGameId(),
                                              where::inter_checkpoint_reached);
}
