#pragma once

#include "engine/objects/Component.h"
#include "engine/time/TweenHandle.h"
#include "engine/time/TweenStart.h"

// Moves a value over time:
//
//   Tween(transform()).MoveBy({0, -6, 0}).Ease(Ease::InQuad).For(0.6f);
//   m_pulse = Tween(transform()).ScaleTo(1.2f).For(0.3f).Repeat(kEndless, Cycle::ThereAndBack);
//   co_await Tween(transform()).TurnTo(home).For(1);
//   Tween(*this, 0, 360, [this](float angle) { SetRing(angle); }).For(0.5f);
//
// It starts at the end of the statement; a Sequence that takes it over starts it at its turn. It goes from the value
// that it finds then, unless From gives another, and ends on the exact value. It ends silently with its target; an
// inactive one still moves. Where two move one value, the one that started later wins.

enum class Axis { X, Y, Z };

// What a transform can do. Every class may offer its own (see TweenValue).
class TransformTweens {
 public:
  explicit TransformTweens(Transform& transform) : m_transform(transform) {}

  TweenOf<Vec3> MoveTo(Vec3 position) const;  // in the world
  TweenOf<Vec3> MoveBy(Vec3 offset) const;
  TweenOf<float> MoveTo(Axis axis, float value) const;
  TweenOf<Vec3> MoveLocalTo(Vec3 position) const;
  TweenOf<Vec3> MoveLocalBy(Vec3 offset) const;
  TweenOf<float> MoveLocalTo(Axis axis, float value) const;

  TweenOf<Quat> TurnTo(Quat rotation) const;  // the short way
  TweenOf<Quat> TurnLocalTo(Quat rotation) const;
  TweenOf<Quat> TurnLocalBy(Quat turn) const;
  // As numbers from 0 to 360: to 360 is a full turn, and -10 is read as 350. To wobble around 0, use TurnLocalTo.
  TweenOf<Vec3> EulerTo(Vec3 degrees) const;
  TweenOf<Vec3> EulerLocalTo(Vec3 degrees) const;
  TweenOf<float> Spin(Vec3 ownAxis, float degrees) const;  // by any angle

  // What is hit again and again: ScaleTo(1.2f).From(1).ThereAndBack(). Without From it comes back to where it was hit.
  TweenOf<Vec3> ScaleTo(Vec3 scale) const;
  TweenOf<Vec3> ScaleTo(float scale) const { return ScaleTo(Vec3(scale)); }

  TweenOf<Vec3> MoveTo(const TweenSettings& settings) const { return Set(MoveTo(settings.to), settings); }
  TweenOf<Vec3> MoveLocalTo(const TweenSettings& settings) const { return Set(MoveLocalTo(settings.to), settings); }
  TweenOf<Vec3> EulerTo(const TweenSettings& settings) const { return Set(EulerTo(settings.to), settings); }
  TweenOf<Vec3> EulerLocalTo(const TweenSettings& settings) const { return Set(EulerLocalTo(settings.to), settings); }
  TweenOf<Vec3> ScaleTo(const TweenSettings& settings) const { return Set(ScaleTo(settings.to), settings); }

  // Smoothly through all points, at the same speed everywhere. It faces the place that is `lookAhead` metres further on
  // its way; 0 leaves the rotation alone.
  TweenOf<float> Along(const std::vector<Vec3>& points, float lookAhead = 0) const;

  // Swings that die down; all is as before in the end, also when they are stopped.
  TweenOf<float> Shake(float strength, float swings = 10) const;  // the place, in all directions
  TweenOf<float> PunchTurn(Vec3 degrees, float swings = 10) const;

 private:
  static TweenOf<Vec3> Set(TweenOf<Vec3> tween, const TweenSettings& settings);

  Transform& m_transform;
};

inline TransformTweens Tween(Transform& transform) { return TransformTweens(transform); }

// Any value, through a call that belongs to an owner. The call's argument tells what is moved: a float, an int that
// counts, a vector, a colour.
template <class Call, class V = tweens::ArgumentOf<Call>>
TweenOf<V> Tween(const TweenOwner& owner, const std::type_identity_t<V>& from, const std::type_identity_t<V>& to,
                 Call call) {
  TweenOf<V> tween(owner, nullptr, tweens::ValueCall<V>::kRecord, to);
  tween.From(from);
  tween.OnValue([call = std::move(call)](const void* value) mutable { call(*static_cast<const V*>(value)); });
  return tween;
}

struct ShakeSettings {
  Vec3 strength{0};
  float frequency = 10;  // swings a second
  float duration = 0.5f;
};
Vec3 ShakeOffset(const ShakeSettings& settings, float seconds);
TweenOf<float> Shake(const TweenOwner& owner, const ShakeSettings& settings, std::function<void(Vec3)> call);

// Their values stay where they are, and their completions don't run.
void StopTweens(const TweenOwner& owner);       // of the whole object, also those in sequences
void StopTweensBelow(const TweenOwner& owner);  // and of all below it
