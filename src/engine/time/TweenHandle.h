#pragma once

#include "engine/time/Routine.h"

// Keeps hold of a running tween, sequence or delayed call. Once that has ended, nothing here does anything.
// A copy of a template starts with an empty one.
class TweenHandle {
 public:
  TweenHandle() = default;
  explicit TweenHandle(uint64_t id) : m_id(id) {}
  TweenHandle(const TweenHandle& other) : m_id(life::copying ? 0 : other.m_id) {}
  TweenHandle& operator=(const TweenHandle&) = default;

  bool Running() const;  // also while it waits for its start, or is paused
  void Stop();           // where it is; its completion doesn't run
  void Complete();       // jumps to the end and runs the completion; an endless one ends its present cycle
  void Pause();
  void Resume();

  operator Until() const;  // for a routine that waits for its end

 private:
  uint64_t m_id = 0;
};
