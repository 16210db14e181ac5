/*
 * Leads the player by a guide line to a collectible or an interactable, and completes the step
 * when that one is unlocked or used. BeginStep shows the line and subscribes. Finish undoes both
 * and has to follow each BeginStep.
 */
#include "games/obby_course/Obby_TutorialSteps.h"

#include "ui/lessons/TutorialHandPointer.h"

void Obby_CollectibleTutorialStep::BeginStep() {
  TutorialHandPointer::ShowGuideLine(m_player->transform(), m_data->transform());
  CollectibleManager::Instance->OnBrainrotUnlocked.Add(*this, [this](int id) {
    // The event comes for every unlocked id, and another collectible must not complete this step.
    if (id == m_data->m_id) Complete(true, 0);
  });
}

void Obby_CollectibleTutorialStep::Finish() {
  CollectibleManager::Instance->OnBrainrotUnlocked.Remove(*this);
  TutorialHandPointer::HideGuideLine();
}

void Obby_InteractTutorialStep::BeginStep() {
  TutorialHandPointer::ShowGuideLine(m_player->transform(), m_interactable->transform());
  const auto point = [] {
    TutorialHandPointer::AttachPointGesture(IndicatorController::Instance->GetIndicatorTransform());
  };
  m_interactable->OnEnterAction.Add(*this, point);
  if (m_interactable->IsInRange()) point();  // he stands there already
  m_interactable->OnExitAction.Add(*this, [] { TutorialHandPointer::HidePointGesture(); });
  m_interactable->InteractAction.Add(*this, [this] { Complete(true, 0); });
}

void Obby_InteractTutorialStep::Finish() {
  // A handler left on one of these would point or complete again after the step is over.
  for (Event<>* event :
       {&m_interactable->OnEnterAction, &m_interactable->OnExitAction, &m_interactable->InteractAction})
    event->Remove(*this);
  TutorialHandPointer::ResetPointGesture();
  TutorialHandPointer::HideAll();
}
