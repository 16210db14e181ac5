#pragma once

#include "characters/bots/BotState.h"

// Runs beside the player for a moment.
class G67_BotFollowState : public BotState {
 public:
  static constexpr float kFollowsFor = 2;  // seconds

  Ref<const Transform> m_player;
  float margins = 2, yMargins = 2;
  bool done = false;
  bool canFollow = false;  // whoever sends it asks this, and allows it again

  void OnEnter() override {
    done = false;
    m_end.Stop();
    m_end = After(kFollowsFor, [this] {
      done = true;
      canFollow = false;
    });
  }
  void OnTick(float) override {
    if (m_player && !IsNear(m_player->Position(), margins, yMargins)) UpdateJumpInput();
  }

 private:
  TweenHandle m_end;
};
