#pragma once

#include "engine/animation/Puppet.h"

// What Animator and ClipPlayer share: their turn in the frame, the parts that they move, and the events of clips.
class Posing : public Component {
 protected:
  void TurnedOn() override;
  void TurnedOff() override;

  virtual void Advance(float seconds) = 0;
  // Calls what the clip wants called between two shares of it; in a loop these grow from lap to lap. The calls come
  // when every pose of the frame is done.
  void Pass(const Clip& clip, float from, float to) const;

  Puppet m_puppet;

 private:
  static void AdvanceAll();
  static const bool s_joined;
};
