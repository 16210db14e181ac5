/*
 * Aims from its object's place at m_lookAt, or along its own rotation without one.
 */
#include "engine/cameras/FixedRig.h"

Shot FixedRig::Aim(float) {
  const Vec3 at = Position();
  const Quat turn = m_lookAt ? LookRotation(m_lookAt->Position() - at) : transform().Rotation();
  return {at, EulerAngles(turn), m_fieldOfView};
}
