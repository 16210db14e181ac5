#pragma once

#include "engine/objects/Component.h"

// What is there in every scene for as long as the program runs: the launcher and its loading cover, toasts, settings,
// music and sounds, advertisements, and the services.
class PersistentAppRoot : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Place;  // a second one goes before anything below it wakes

  static inline Ref<PersistentAppRoot> Instance;

  // For scenes that can be the first one: adds it if there is none yet.
  static void Ensure();

  // For what has no component of its own.
  static RoutineHandle StartRoutine(Routine routine);
  static void StopRoutine(RoutineHandle& routine) { routine.Stop(); }

  void Build();

 protected:
  void Wake() override;
};
