/*
 * Has a controller rewrite a stepped place in each step, between TakeOver and Stepped.
 */
#include "engine/motion/Mover.h"

#include "engine/motion/Motion.h"
#include "engine/objects/Object.h"

void Mover::TurnedOn() {
  m_place.Start(transform());
  Motion::Join(*this);
}

void Mover::TurnedOff() {
  Motion::Leave(*this);
  m_place.Stop();
}

void Mover::Step(float dt) {
  if (!m_controller) return;
  m_place.TakeOver();
  m_controller->UpdateMovement(m_place.position, m_place.rotation, dt);
  // UpdateMovement may have turned this mover off.
  if (m_place.Started()) m_place.Stepped();
}
