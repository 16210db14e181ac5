/*
 * Scales a target between two sizes as a finger presses it, slides off, comes back and lets go. A
 * new change stops the running tween and goes on from the scale reached so far.
 */
#include "ui/buttons/ButtonScale.h"

#include "engine/time/Tween.h"

void ButtonScale::Wake() {
  if (!_tfTarget) _tfTarget = transform();
  _tfTarget->SetLocalScale(_scaleValue.x);
}

void ButtonScale::Pressed(const Touch&) {
  isPressed = true;
  ScaleTo(_scaleValue.y);
}

void ButtonScale::Released(const Touch&) {
  isPressed = false;
  ScaleTo(_scaleValue.x);
}

void ButtonScale::TouchEntered(const Touch&) {
  if (isPressed) ScaleTo(_scaleValue.y);
}

void ButtonScale::TouchLeft(const Touch&) {
  if (isPressed) ScaleTo(_scaleValue.x);
}

void ButtonScale::ScaleTo(float scale) {
  if (!_tfTarget) return;
  scaleTween.Stop();
  // At speed 1, going from 1 to 1.1 takes 0.1 s; turned back halfway, it takes 0.05 s.
  const float seconds = std::abs(scale - _tfTarget->LocalScale().x) / _scaleSpeed;
  scaleTween = Tween(*_tfTarget).ScaleTo(scale).For(seconds).RealTime();
}
