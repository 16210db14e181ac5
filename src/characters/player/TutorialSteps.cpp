/*
 * Starts tutorial steps by listening to a condition whose trigger completes them. A step that
 * leads to a place and has no condition of its own builds one for nearness, and its guide line is
 * shown on starting and hidden on finishing.
 */
#include "characters/player/TutorialSteps.h"

#include "characters/player/PlayerSpawnReset.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

// Listens first: what holds already may say so at once, and only once.
void Await(TutorialCondition& condition, TutorialStep& step) {
  condition.ConditionTriggered.Add(step, [&step] { step.Complete(true, 0); });
  condition.Init();
}

}  // namespace

void CustomConditionTutorialStep::BeginStep() { Await(*m_customCondition, *this); }

void GoToPlaceTutorialStep::BeginStep() {
  if (!m_condition) {
    // Made only once: m_condition holds it from then on, so a second start goes straight past this
    // block.
    m_reach = With<ReachTargetCondition>();
    m_reach->m_player = PlayerSpawnReset::Instance->PlayerMotor->transform();
    m_reach->m_target = m_place;
    m_reach->m_pollSeconds = 0.2f;
    m_condition = m_reach;
  }
  m_isActive = true;
  ShowWay();
  Await(*m_condition, *this);
}

void GoToPlaceTutorialStep::Finish() {
  m_isActive = false;
  TutorialHandPointer::HideAll();
  if (m_condition) m_condition->Reset();
}

void GoToPlaceTutorialStep::SetPlace(Transform& place) {
  m_place = place;
  // Only the nearness condition made here follows the new place.
  if (m_reach) m_reach->m_target = place;
  if (m_isActive) ShowWay();
}

void GoToPlaceTutorialStep::ShowWay() {
  if (m_place) TutorialHandPointer::ShowGuideLine(PlayerSpawnReset::Instance->Spine(), *m_place);
}
