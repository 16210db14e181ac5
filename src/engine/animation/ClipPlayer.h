#pragma once

#include "engine/animation/Posing.h"

// Plays one clip on its object, without states: a wall that shakes, a hint that taps.
class ClipPlayer : public Posing {
 public:
  // Starts at once, unless it is told to wait.
  ClipPlayer& Use(const std::string& clip, bool plays = true);

  void Play();  // goes on from where it was; from the beginning, if that was the end
  void Pause() { m_playing = false; }
  void Restart();  // from the beginning, around wherever its object was moved to
  void Stop();     // back to rest
  void JumpTo(float share) { m_at = share; }  // so that equal things don't move in step
  bool Playing() const { return m_playing; }

 protected:
  void Advance(float seconds) override;

 private:
  std::shared_ptr<const Clip> m_clip;
  float m_at = 0;  // share of the clip
  bool m_playing = false;
};
