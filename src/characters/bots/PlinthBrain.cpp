/*
 * Creates the input holder on waking and, given a rotation reference, copies its forward, level
 * forward and up directions into it.
 */
#include "characters/bots/PlinthBrain.h"

void PlinthBrain::Wake() { m_inputHolder = std::make_shared<PlinthInputHolder>(); }

void PlinthBrain::UpdateInput() {
  if (!m_externalRotationReference) return;
  const Transform& reference = *m_externalRotationReference;
  m_inputHolder->LookForward = reference.Forward();
  m_inputHolder->LookForwardPlanar = Flat(reference.Forward());
  m_inputHolder->LookUp = reference.Up();
}
