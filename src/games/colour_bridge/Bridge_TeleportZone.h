#pragma once

#include "characters/Visitors.h"
#include "engine/events/PerScene.h"
#include "engine/scenes/Scene.h"

// Whoever stands on it for a moment is carried to another part of the course, and comes back there from then on.
class Bridge_TeleportZone : public Visitors {
 public:
  struct Settings {
    Vec3 at{0};
    Ref<Transform> to;
    int zone = 0;  // in which that is
  };
  void Build(const Settings& settings);

  static inline PerScene<Event<>> OnCountdownStart, OnCountdownCancel;
  static inline PerScene<Event<float>> OnCountdownTick;  // how much of it has passed

  Ref<Transform> m_spawnPoint;
  int m_targetZoneId = 0;
  float m_delay = 1;  // seconds

 protected:
  void Came(Collider& who) override;
  void Went(Collider& who) override;

 private:
  Routine CountDown(Ref<Object> who);
  void Teleport(Object& who);

  RoutineHandle m_countdown;
};
