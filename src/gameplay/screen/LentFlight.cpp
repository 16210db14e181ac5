/*
 * Lends a jetpack for 75 seconds: shows or hides its model and allows or forbids flying with it.
 */
#include "gameplay/screen/LentFlight.h"

#include "characters/player/PlinthPlayerBrain.h"

LentFlight::LentFlight() {
  m_placement = where::rw_jetpack;
  m_event = "rw_jetpack";
  _timeDoubleSpeed = 75;
}

void LentFlight::SetJetpackActive(bool on) const {
  if (m_jetpackModel) m_jetpackModel->SetActive(on);
  if (!jetpack) return;
  jetpack->canJetpack = on;
  auto* brain = jetpack->Find<PlinthPlayerBrain>();
  // Action A is pressed for him at the start and released at the end, so that the press doesn't
  // outlast the loan.
  if (brain && brain->m_inputHolder) on ? brain->PressActionA() : brain->ReleaseActionA();
}
