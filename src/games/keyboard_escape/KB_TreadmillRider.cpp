/*
 * Turns the treadmills' events into music, animation, a multiplier and the state of the training,
 * and takes all four back when he leaves or the component is turned off.
 */
#include "games/keyboard_escape/KB_TreadmillRider.h"

#include "games/keyboard_escape/KB_AudioController.h"

void KB_TreadmillRider::TurnedOn() {
  KB_Treadmill::PlayerEnterTreadmill->Add(*this, &KB_TreadmillRider::OnEnter);
  KB_Treadmill::PlayerExitTreadmill->Add(*this, &KB_TreadmillRider::OnExit);
}

void KB_TreadmillRider::TurnedOff() {
  KB_Treadmill::PlayerEnterTreadmill->Remove(*this);
  KB_Treadmill::PlayerExitTreadmill->Remove(*this);
  // The exit event can't reach him any more, so everything is put back by hand.
  if (m_on) OnExit(*m_on);
}

void KB_TreadmillRider::OnEnter(KB_Treadmill& treadmill) {
  // From a x2 straight onto a x3 the x3 counts at once. When the x2 then reports his leaving,
  // OnExit finds another one in m_on and changes nothing.
  m_on = treadmill;
  if (KB_AudioController::Instance) KB_AudioController::Instance->SetTreadmillMusic(true);
  m_treadmillPlus->SetBase(treadmill.m_multiValue);
  m_anim.FadeTo("train energy");
  m_plusMovement->SetTraining(true);
}

// Of two that stand close together he may leave one when he is on the other already.
void KB_TreadmillRider::OnExit(KB_Treadmill& treadmill) {
  if (m_on != &treadmill) return;
  m_on = nullptr;
  if (KB_AudioController::Instance) KB_AudioController::Instance->SetTreadmillMusic(false);
  m_treadmillPlus->SetBase(1);
  m_anim.FadeTo("move");
  m_plusMovement->SetTraining(false);
}
