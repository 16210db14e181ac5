#include "engine/cameras/CameraRig.h"

void CameraRig::SetPriority(int priority) { m_priority = priority; }
bool CameraRig::Showing() const { return false; }
