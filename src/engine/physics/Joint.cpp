/*
 * Links the object's body to another at one point and leaves the Bullet side to Bodies. Only
 * Disconnect clears m_to here, so TurnedOn can tell whether there is something to join.
 */
#include "engine/physics/Joint.h"

#include "engine/objects/Object.h"
#include "engine/physics/Bodies.h"

#include <BulletDynamics/ConstraintSolver/btPoint2PointConstraint.h>

void Joint::Connect(Body& to) {
  Disconnect();
  m_own = Get<Body>();
  m_to = to;
  // The anchor is converted with both objects where they stand now, so they should be in place
  // before this call.
  m_anchorThere = to.transform().ToLocal(transform().ToWorld(m_anchor));
  if (Running()) Bodies::Join(*this);
}

void Joint::Disconnect() {
  Bodies::Leave(*this);
  m_to = nullptr;
}

float Joint::Force() const {
  return *m_constraint ? (*m_constraint)->getJointFeedback()->m_appliedForceBodyA.length() : 0;
}

void Joint::TurnedOn() {
  if (m_to) Bodies::Join(*this);
}

void Joint::TurnedOff() { Bodies::Leave(*this); }
