#include "games/school_training/School_TriggerRoom.h"

#include "core/AdsManager.h"
#include "core/AnalyticsTracker.h"
#include "core/ParticleManager.h"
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

// Who dies or leaves the game also goes, wherever he is.
void School_TriggerRoom::Went(Collider& who) {
  if (!who.HasTag(kPlayerTag)) return;
  actionTriggerExit.Raise();
  const bool ahead = who.Position().x >= Position().x + Get<BoxCollider>().Size().x / 2;
  const auto& player = School_StateMachineInitializer::Instance;
  const auto& game = School_GameController::Instance;
  if (!ahead || !player || player->IsDead() || !game || indexRoom < game->indexRoom) return;
  AdsManager::ShowInterstitialWithBreakNotice(AnalyticsTracker::GetCurrentMiniGameId(),
                                              where::inter_checkpoint_reached);
  CompleteRoom();
}

void School_TriggerRoom::CompleteRoom() {
  School_GameController& game = *School_GameController::Instance;
  game.indexRoom = indexRoom + 1;
  game.m_gems->AddMoney(m_reward);
  ParticleManager::PlayConfetti();
  if (const auto& quests = QuestManager::Instance) quests->ReportProgress(QuestType::Checkpoint, indexRoom);
}
