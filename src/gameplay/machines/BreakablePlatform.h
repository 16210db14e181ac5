#pragma once

#include "engine/events/Event.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/time/TweenHandle.h"

#include <vector>

inline const Tag kBreakableTag("breakable");

// On whoever breaks tiles by walking on them: says which one is touched, once until it is back, however many stand on
// it.
class TaggedCollisionNotifier : public Component {
 public:
  static inline Event<Object&> Touched;

  static void Forget(const Object& tile);

 protected:
  void Wake() override;
  void PhysicsStep() override;  // what it stands on; walls it runs into

 private:
  static void Touch(const Collider& tile);
  static inline std::vector<Ref<Object>> m_touched;  // by whomever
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
