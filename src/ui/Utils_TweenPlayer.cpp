/*
 * Starts up to three tweens for each target and keeps their handles, so that playing again or
 * switching off can stop them all. Each tween gets its own copy of the settings, adjusted for turn
 * and present place, which leaves the configured ones as they were.
 */
#include "ui/Utils_TweenPlayer.h"

#include "engine/time/Sequence.h"

void Utils_TweenPlayer::Begin() {
  if (playType == PlayType::Automatic) Play();
}

void Utils_TweenPlayer::StopAll() {
  for (TweenHandle& tween : runningTweens) tween.Stop();
  runningTweens.clear();
}

void Utils_TweenPlayer::Play() {
  // When replayed half-way, relative values count from where the targets were stopped.
  StopAll();
  const bool local = spaceType == SpaceType::Local;
  for (std::size_t i = 0; i < targets.size(); ++i) {
    if (!targets[i]) continue;
    Transform& target = *targets[i];
    // With Once, a delay of 0.2 and three targets, the last starts 0.4 later than the first;
    // reversed, the first waits. Empty targets keep their turn and leave a gap.
    const auto turn = static_cast<float>(reverseOrder ? targets.size() - 1 - i : i);
    const auto settingsFrom = [&](TweenSettings settings, Vec3 present) {
      if (tweenStart == TweenStart::Once) settings.startDelay += delay * turn;
      if (valueMode == ValueMode::Relative) {
        settings.from += present;
        settings.to += present;
      }
      return settings;
    };

    if (tweenType & Position) {
      TweenSettings there = settingsFrom(position, local ? target.LocalPosition() : target.Position());
      const bool loops = loopYoYo && there.mode == Cycle::ThereAndBack;
      // GoBackAndForth does the repeating itself, so each way must run just once.
      if (loops) there.cycles = 1;
      if (!local)
        runningTweens.push_back(Tween(target).MoveTo(there));
      else if (!loops)
        runningTweens.push_back(Tween(target).MoveLocalTo(there));
      else
        runningTweens.push_back(GoBackAndForth(target, there));
    }
    if (tweenType & Rotation) {
      const auto to = settingsFrom(rotation, local ? target.LocalEulerAngles() : target.EulerAngles());
      runningTweens.push_back(local ? Tween(target).EulerLocalTo(to) : Tween(target).EulerTo(to));
    }
    if (tweenType & Scale) runningTweens.push_back(Tween(target).ScaleTo(settingsFrom(scale, target.LocalScale())));
  }
}

// Each way with its own delay, and with the ease of the first.
TweenHandle Utils_TweenPlayer::GoBackAndForth(Transform& target, TweenSettings there) {
  // The way back needs a fixed goal, so "from the current place" is turned into a real position
  // before the two ends are swapped.
  if (std::exchange(there.fromCurrent, false)) there.from = target.LocalPosition();
  TweenSettings back = there;
  std::swap(back.from, back.to);
  return Sequence(*this)
      .Then(Tween(target).MoveLocalTo(there))
      .Then(Tween(target).MoveLocalTo(back))
      .Repeat(kEndless)
      .RealTime(there.realTime)
      .InSteps(there.inSteps);
}
