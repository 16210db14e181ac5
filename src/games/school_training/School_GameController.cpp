/*
 * Connects the stations of a run: the portal sends a living player back to the start, and entering
 * the hall makes the cup collectable again. Quest rewards in the main currency go to the gems.
 * Handlers are attached in Wake; what needs the player waits for Begin.
 */
#include "games/school_training/School_GameController.h"

#include "gameplay/lessons/QuestManager.h"
#include "games/school_training/School_StateMachineInitializer.h"
#include "games/school_training/School_TutorialController.h"

void School_GameController::Wake() {
  Instance = *this;
  portalTrigger->OnCame.Add(*this, [](Collider&) {
    const auto& player = School_StateMachineInitializer::Instance;
    // A dead player is left alone, so that his death isn't cut short by a return.
    if (!player->IsDead()) player->ReturnToStart();
  });
  m_hall->OnCame.Add(*this, [this](Collider&) { m_cup->EnableCollider(true); });  // however he got there
  QuestManager::OnRewardGranted().Add(*this, &School_GameController::OnQuestReward);
}

void School_GameController::Begin() {
  Kestrin_InteractRegistry::StartTracking(School_StateMachineInitializer::Instance->transform());
  tutorialController->InitDirection();
  tutorialController->StartTutorial();
}

void School_GameController::Destroyed() { Kestrin_InteractRegistry::StopTracking(); }

void School_GameController::OnQuestReward(CurrencyMiniGame currency, int amount) {
  if (currency == CurrencyMiniGame::Main) m_gems->AddMoney(amount);
}
