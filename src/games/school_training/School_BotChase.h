#pragma once

#include "gameplay/chases/RoomGuard.h"

// The caretaker of a room. He looks up first, so that whoever has just come gets away, and is deadly while he hunts.
class School_BotChase : public RoomGuard {
 public:
  Ref<Object> m_hands;    // what is deadly of him
  float m_headStart = 4;  // seconds

 protected:
  void Begin() override;
  void Frame() override;
  void Notice(Object& who) override;

 private:
  TweenHandle m_looksUp;
};
