#pragma once

#include "engine/time/Sequence.h"

#include <vector>

// Moves or turns its object as its scene says: by itself, or when somebody asks for it.
class TweenPlayer : public Component {
 public:
  bool PlayAtAwake = false;
  bool PlayOnEnable = false;

  TweenHandle Play() {  // from the beginning
    Stop();
    return m_handle = Run(transform());
  }
  void Stop() { m_handle.Stop(); }

 protected:
  virtual TweenHandle Run(Transform& target) const = 0;

  void Wake() override {
    if (PlayAtAwake) Play();
  }
  void TurnedOn() override {
    if (PlayOnEnable && !m_handle.Running()) Play();
  }
  void TurnedOff() override { Stop(); }

 private:
  TweenHandle m_handle;
};

class LocalPositionTweenPlayer : public TweenPlayer {
 public:
  TweenSettings m_setting;

 protected:
  TweenHandle Run(Transform& target) const override { return Tween(target).MoveLocalTo(m_setting); }
};

class EulerAnglesTweenPlayer : public TweenPlayer {
 public:
  TweenSettings m_setting;

 protected:
  TweenHandle Run(Transform& target) const override { return Tween(target).EulerTo(m_setting); }
};

// One movement after another.
class TweenSequencePlayer : public TweenPlayer {
 public:
  std::vector<TweenSettings> m_setting;
  bool SetLoop = false;
  Cycle LoopType = Cycle::Restart;
  int LoopCount = kEndless;

  // The same for something else, which nobody here stops.
  TweenHandle BuildFor(Transform& target) const { return Run(target); }

 protected:
  TweenHandle Run(Transform& target) const override {
    Sequence steps(target);
    for (const TweenSettings& setting : m_setting) steps.Then(Step(target, setting));
    if (SetLoop) steps.Repeat(LoopCount, LoopType);
    return steps;
  }
  virtual TweenOf<Vec3> Step(Transform& target, const TweenSettings& setting) const = 0;
};

class LocalPositionSequencePlayer : public TweenSequencePlayer {
 protected:
  TweenOf<Vec3> Step(Transform& target, const TweenSettings& setting) const override {
    return Tween(target).MoveLocalTo(setting);
  }
};

class LocalEulerSequencePlayer : public TweenSequencePlayer {
 protected:
  TweenOf<Vec3> Step(Transform& target, const TweenSettings& setting) const override {
    return Tween(target).EulerLocalTo(setting);
  }
};

// Plays another object's tween whenever its own object is switched on.
class TweenPlayWhenEnabled : public Component {
 public:
  Ref<TweenPlayer> m_tween;

 protected:
  void TurnedOn() override { m_tween->Play(); }
};
