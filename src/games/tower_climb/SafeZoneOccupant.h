#pragma once

#include "engine/objects/Component.h"

// On every climber: whether the worm leaves him alone.
class SafeZoneOccupant : public Component {
 public:
  void SetInSafeZone(bool inside) { m_inSafeZone = inside; }
  void Protect() { ++m_protections; }  // wherever he is, until as many calls of Unprotect
  void Unprotect() { m_protections = std::max(0, m_protections - 1); }
  bool IsProtected() const { return m_inSafeZone || m_protections > 0; }

 private:
  bool m_inSafeZone = false;
  int m_protections = 0;
};
