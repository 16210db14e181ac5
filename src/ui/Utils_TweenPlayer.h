#pragma once

#include "engine/time/Tween.h"

#include <vector>

// Moves, turns and scales a list of objects as the scene says, all together or one after another.
class Utils_TweenPlayer : public Component {
 public:
  enum TweenType { None = 0, Position = 1, Rotation = 2, Scale = 4 };
  enum class SpaceType { World, Local };
  enum class PlayType { Manual, Automatic };
  enum class TweenStart { All, Once };  // Once: one after another
  enum class ValueMode { Absolute, Relative };  // Relative: to where each stands when it is played

  std::vector<Ref<Transform>> targets;
  int tweenType = None;  // any of TweenType
  SpaceType spaceType = SpaceType::Local;
  PlayType playType = PlayType::Automatic;
  TweenStart tweenStart = TweenStart::All;
  ValueMode valueMode = ValueMode::Absolute;
  TweenSettings position, rotation, scale;  // rotations are Euler angles
  float delay = 0;                          // from one target to the next
  bool loopYoYo = false;  // a local position that goes there and back does so without end
  bool reverseOrder = false;

  void Play();
  void StopAll();

 protected:
  void Begin() override;
  void TurnedOff() override { StopAll(); }

 private:
  TweenHandle GoBackAndForth(Transform& target, TweenSettings there);

  std::vector<TweenHandle> runningTweens;
};
