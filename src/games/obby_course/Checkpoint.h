#pragma once

#include "characters/checkpoints/FlagCheckpoint.h"
#include "engine/scenes/Scene.h"
#include "games/obby_course/Obby_CourseManager.h"
#include "games/obby_course/Obby_PlayerEnterRelay.h"

// An island between two legs of a course. Whoever has reached it comes back here.
class Checkpoint : public Component {
 public:
  static constexpr float kSize = 7;
  struct Settings {
    Ref<Obby_CourseManager> manager;
    Vec3 at{0};
    bool afterTurn = false;  // the way goes on to the right: a sign says so
    bool open = false;       // no tree hides what stands on its left
  };
  void Build(const Settings& settings);

  Obby_PlayerEnterRelay& EnterRelay() const { return *m_relay; }
  FlagCheckpoint& Flag() const { return m_relay->Get<FlagCheckpoint>(); }

 private:
  Ref<Obby_PlayerEnterRelay> m_relay;
};
