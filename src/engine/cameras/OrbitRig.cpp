#include "engine/cameras/OrbitRig.h"

void OrbitRig::Recenter() {
  if (m_target) m_yaw = m_target->EulerAngles().y;
}

Shot OrbitRig::Aim(float) {
  const Quat turn = Euler(m_pitch, m_yaw, 0);
  const Vec3 pivot = (m_target ? m_target->Position() : Position()) + m_offset;
  return {pivot - turn * kForward * m_distance, turn, m_fieldOfView};
}
