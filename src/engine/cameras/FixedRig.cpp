#include "engine/cameras/FixedRig.h"

Shot FixedRig::Aim(float) {
  const Vec3 at = Position();
  return {at, m_lookAt ? LookRotation(m_lookAt->Position() - at) : transform().Rotation(), m_fieldOfView};
}
