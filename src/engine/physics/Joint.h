#pragma once

#include "engine/physics/Body.h"

// Hangs its object's body on another, so that both turn freely about one point.
class Joint : public Component {
 public:
  Vec3 m_anchor{0};  // that point, as seen by this object

  void Connect(Body& to);
  void Disconnect();
  bool Connected() const { return static_cast<bool>(m_to); }

 private:
  Ref<Body> m_to;
};
