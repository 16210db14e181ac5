#pragma once

#include "engine/physics/Body.h"

class btPoint2PointConstraint;

// Hangs its object's body on another, so that both turn freely about one point.
class Joint : public Component {
 public:
  Vec3 m_anchor{0};  // that point, as seen by this object

  void Connect(Body& to);
  void Disconnect();
  bool Connected() const { return static_cast<bool>(m_to); }
  float Force() const;  // newtons that it held in the last step: a heavy load may tear it

 protected:
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  friend class Bodies;
  Ref<Body> m_own, m_to;
  Vec3 m_anchorThere{0};  // as seen by the other
  NotCopied<std::shared_ptr<btPoint2PointConstraint>> m_constraint;
};
