/*
 * Joins the states of the player and moves him on and off machines. The transitions ask for flags
 * that are set elsewhere: IsTraining, AutoPunch, CannonIn and HitGround. Listeners on the changes
 * of state then turn the view, play the sound and lock or free punching. StartTraining and
 * StopTraining belong together through m_machine, which is null unless he is on one.
 */
#include "games/punch_wall/PunchModeStateInitializer.h"

#include "characters/player/PlayerView.h"
#include "core/sound/AudioManager.h"
#include "games/punch_wall/PunchWallController.h"
#include "games/punch_wall/PunchWallManager.h"

namespace {

void LookAlong(const Transform& way, float aside = 0) {
  if (PlayerView::Instance) PlayerView::Instance->SwingTo(way.EulerAngles().y + aside);
}

}  // namespace

void PunchModeStateInitializer::AddTransitions() {
  m_punchWallMovement = Get<PunchWallState>();
  m_trainState = Get<TrainingState>();
  m_cannonState = Get<CannonLaunchState>();
  m_fallState = Get<ClimbFallState>();
  // A copy of his own, as StartTraining replaces clips in it; his movement states all share it and
  // so see the replaced ones.
  m_overrides = AnimatorController::Named("character")->Copy();
  for (PlinthMovementState* state : object().FindAll<PlinthMovementState>())
    state->m_stateAnimationController = m_overrides;

  PlinthStateController& states = *StateController;
  // Leads in from walking only, so CannonIn waits while he punches by himself.
  states.AddTransition(*m_normalMovement, *m_cannonState, [this] { return m_cannonState->CannonIn; });
  m_trainState->AddTransitions({m_normalMovement});
  states.AddTransition(*m_normalMovement, *m_punchWallMovement, [this] { return m_punchWallMovement->AutoPunch; });
  states.AddTransition(*m_punchWallMovement, *m_normalMovement, [this] { return !m_punchWallMovement->AutoPunch; });
  states.AddTransition(*m_cannonState, *m_fallState, [this] { return !m_cannonState->CannonIn; });
  states.AddTransition(*m_fallState, *m_normalMovement, [this] {
    // The check itself raises the event, at the moment when it lets him go back to walking.
    if (m_fallState->HitGround) OnGroundHitEvent.Raise();
    return m_fallState->HitGround;
  });

  m_cannonState->OnStateChanged().Add(*this, [this](bool isIn) {
    // Applies on the way in and on the way out, because the fall follows the shot. Punching is
    // freed again only where the fall ends.
    m_trainingScript->CanPunchExternal = false;
    if (!isIn) return;
    AudioManager::Play("cannon");
    LookAlong(*m_cannonState->m_cannonPos);
    After(kFiresAfter, [this] { m_cannonState->Shoot(); });
  });
  m_fallState->OnStateChanged().Add(*this, [this](bool falls) {
    if (falls) return;
    // A jump pressed during the flight would otherwise be carried out on landing.
    StateController->m_blackboard->InputHolder->JumpPressed = false;
    m_trainingScript->CanPunchExternal = true;
    m_trainingScript->SetInPunchZone(false);
    LookAlong(*m_punchWallMovement->m_startDir);
  });
}

void PunchModeStateInitializer::StartTraining(TrainingMachine& machine) {
  // One machine at a time: a second call does nothing until StopTraining has run.
  if (m_machine) return;
  m_machine = machine;
  PunchWallManager::Instance->CurrentBodypartId = machine.m_bodypartId;
  machine.SetOccupied(true);
  // The clips go in before IsTraining is set, so that the state does not begin with those of the
  // last machine.
  m_overrides->ReplaceClip("train", machine.m_idle);
  m_overrides->ReplaceClip("train-arms", machine.m_train);
  m_trainState->m_trainingMachineAnim = machine.m_animator;
  m_trainState->IsTraining = true;
  m_trainState->PlaceAtMachine(*machine.m_pos);
  m_swapper->SetTraining(true);
  LookAlong(machine.transform(), 35);  // past him, at his machine
}

void PunchModeStateInitializer::StopTraining() {
  if (!m_machine) return;
  m_trainState->IsTraining = false;
  StateController->m_blackboard->InputHolder->JumpPressed = false;  // those were taps
  m_swapper->SetTraining(false);
  // m_machine is empty before the machine is freed, so whatever SetOccupied sets off already finds
  // him without one.
  const Ref<TrainingMachine> left = std::exchange(m_machine, nullptr);
  left->SetOccupied(false);
  LookAlong(*m_punchWallMovement->m_startDir);
}
