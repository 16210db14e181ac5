/*
 * Enters a delayed call as a tween run whose clock starts below zero: a first delay of 2 seconds
 * sets elapsed to -2, and no period means a single cycle of length 0.
 */
#include "engine/time/Delay.h"

TweenHandle delays::Schedule(Component& owner, float first, std::optional<float> period, std::function<void()> call,
                             const tweens::Operation& operation) {
  tweens::Run& run = tweens::Make();
  run.life = run.owner = life::HandleOf(owner);
  run.object = life::HandleOf(owner.object());
  run.isCall = true;
  run.elapsed = -first;
  run.duration = period.value_or(0);
  run.cycles = period ? kEndless : 1;
  run.Extra().onDone = std::move(call);
  run.Extra().operation = operation;
  tweens::Start(run);
  return TweenHandle(run.Id());
}
