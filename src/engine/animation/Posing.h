#pragma once

#include "engine/animation/Puppet.h"
#include "engine/objects/NotCopied.h"

// What Animator and ClipPlayer share: their turn in the frame, the parts that they move, and the events of clips.
class Posing : public Component {
 public:
  // Out of view time and events go on, but nothing is moved, unless this is asked for. What carries a collider on a part
  // is always posed.
  void PoseUnseen(bool always = true) { m_unseen = always; }
  void SetRealTime(bool realTime = true) { m_realTime = realTime; }  // moves on while the game stands still

 protected:
  void TurnedOn() override;  // around wherever its object was put while that was away
  void TurnedOff() override;

  virtual void Advance(float seconds) = 0;
  virtual bool CanWait() const { return false; }  // and catches up when it comes into view
  // Calls what the clip wants called between two shares of it; in a loop these grow from lap to lap. The calls come
  // when every pose of the frame is done.
  void Pass(const Clip& clip, float from, float to) const;

  bool WasAway() const { return *m_activation != object().Activations(); }  // deactivated since it was last on

  Puppet m_puppet;

 private:
  bool m_realTime = false;
  bool m_unseen = false;
  NotCopied<int> m_activation;  // of its object, when it was last on
  static void AdvanceAll();
  static const bool s_joined;
};
