#pragma once

#include "engine/events/Event.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/time/TweenHandle.h"

#include <vector>

inline const Tag kBreakableTag("breakable");

// On whoever breaks tiles by walking on them: says which one is touched, once until it is back.
class TaggedCollisionNotifier : public Component {
 public:
  static inline Event<Object&> Touched;

  void Forget(const Object& tile);

 protected:
  void Wake() override;
  void PhysicsStep() override;  // what it stands on; walls it runs into

 private:
  void Touch(const Collider& tile);
  std::vector<Ref<Object>> m_touched;
};

// Lets the tiles of its scene crumble when somebody steps on them, and grow back.
class BreakablePlatform : public Component {
 public:
  float delayBeforeBreak = 1, timeBreak = 1.5f, timeRevive = 5;  // seconds

 protected:
  void TurnedOn() override;
  void TurnedOff() override { TaggedCollisionNotifier::Touched.Remove(*this); }

 private:
  void OnPlatformTouched(Object& tile);
};
