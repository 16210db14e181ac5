#pragma once

// One of the things that a state machine can be doing.
class IPlinthState {
 public:
  virtual ~IPlinthState() = default;
  virtual void OnEnter() {}
  virtual void OnTick(float /*dt*/) {}
  virtual void OnExit() {}
};
