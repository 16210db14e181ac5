/*
 * Makes the tweens of a transform, and shakes for any owner. A tween holds a run from a pool,
 * which is filled in while the statement is built and started when its holder is destroyed or
 * turned into a handle. Plain motions pair a getter with a setter; ways, spins and swings are
 * calls that receive a number and work out the place or rotation from it.
 */
#include "engine/time/Tween.h"

#include "engine/objects/Object.h"

TweenOwner::TweenOwner(Object& owner) : life(life::HandleOf(owner)), object(life) {}
// The tween lives as long as the component, but is filed under its object, which is how StopTweens
// finds it.
TweenOwner::TweenOwner(const Component& owner) : life(life::HandleOf(owner)), object(life::HandleOf(owner.object())) {}
TweenOwner::TweenOwner(Transform& owner) : TweenOwner(owner.object()) {}

TweenStart::TweenStart(const TweenOwner& owner) : m_run(&tweens::Make()) {
  // Equal handles mark a run whose owner is also its target; AddPart then makes the sequence's
  // owner the second one that it depends on.
  m_run->life = m_run->owner = owner.life;
  m_run->object = owner.object;
}

TweenStart::~TweenStart() {
  // Empty when a handle or a sequence has taken the run already, so it is never started twice.
  if (tweens::Run* run = Take()) tweens::Start(*run);
}

TweenStart::operator TweenHandle() const {
  tweens::Run* run = Take();
  if (!run) return {};
  // Read before the start: that may already run a call, and if the call throws, the run is freed
  // and its generation goes up.
  const TweenHandle handle(run->Id());
  tweens::Start(*run);
  return handle;
}

namespace {

Vec3 EulerOf(const Transform& transform) { return transform.EulerAngles(); }
Vec3 LocalEulerOf(const Transform& transform) { return transform.LocalEulerAngles(); }
void SetScale(Transform& transform, Vec3 scale) { transform.SetLocalScale(scale); }

template <int axis>
float Get(const Transform& transform) {
  return transform.Position()[axis];
}
template <int axis>
void Put(Transform& transform, float value) {
  // Read afresh at each write, so that the other two axes keep what others have given them
  // meanwhile.
  Vec3 position = transform.Position();
  position[axis] = value;
  transform.SetPosition(position);
}
template <int axis>
float GetLocal(const Transform& transform) {
  return transform.LocalPosition()[axis];
}
template <int axis>
void PutLocal(Transform& transform, float value) {
  Vec3 position = transform.LocalPosition();
  position[axis] = value;
  transform.SetLocalPosition(position);
}

constexpr float kTurn = 2 * std::numbers::pi_v<float>;

// A smooth way, measured in metres.
class Way {
 public:
  explicit Way(const std::vector<Vec3>& points) {
    constexpr int kSamples = 10;  // between two points
    // Three points give last = 20, so 21 samples. One point gives last = 0: a single sample, a
    // length of 0 and no division by zero below.
    const int count = static_cast<int>(points.size()), last = std::max(count - 1, 0) * kSamples;
    for (int i = 0; i <= last; ++i) {
      const Vec3 point = OnSpline(points.data(), count, last ? static_cast<float>(i) / static_cast<float>(last) : 0);
      m_metres.push_back(i == 0 ? 0 : m_metres.back() + Distance(m_points.back(), point));
      m_points.push_back(point);
    }
  }
  float Length() const { return m_metres.back(); }
  Vec3 At(float metres) const {
    // Finds the first sample that lies further on; places before the start or past the end become
    // the end points. With samples at 0, 2 and 5 metres, At(3) finds index 2 and goes a third of
    // the way from sample 1 to sample 2.
    const auto next = std::ranges::upper_bound(m_metres, metres) - m_metres.begin();
    if (next == 0) return m_points.front();
    const auto i = static_cast<std::size_t>(next);
    if (i == m_points.size()) return m_points.back();
    return Lerp(m_points[i - 1], m_points[i], InverseLerp(m_metres[i - 1], m_metres[i], metres));
  }

 private:
  std::vector<Vec3> m_points;
  std::vector<float> m_metres;
};

}  // namespace

TweenOf<Vec3> TransformTweens::MoveTo(Vec3 position) const {
  return TweenValue<&Transform::Position, &Transform::SetPosition>(m_transform, position);
}
TweenOf<Vec3> TransformTweens::MoveBy(Vec3 offset) const {
  return TweenValue<&Transform::Position, &Transform::SetPosition>(m_transform, offset, true);
}
TweenOf<Vec3> TransformTweens::MoveLocalTo(Vec3 position) const {
  return TweenValue<&Transform::LocalPosition, &Transform::SetLocalPosition>(m_transform, position);
}
TweenOf<Vec3> TransformTweens::MoveLocalBy(Vec3 offset) const {
  return TweenValue<&Transform::LocalPosition, &Transform::SetLocalPosition>(m_transform, offset, true);
}
TweenOf<float> TransformTweens::MoveTo(Axis axis, float value) const {
  switch (axis) {
    case Axis::X: return TweenValue<&Get<0>, &Put<0>>(m_transform, value);
    case Axis::Y: return TweenValue<&Get<1>, &Put<1>>(m_transform, value);
    default: return TweenValue<&Get<2>, &Put<2>>(m_transform, value);
  }
}
TweenOf<float> TransformTweens::MoveLocalTo(Axis axis, float value) const {
  switch (axis) {
    case Axis::X: return TweenValue<&GetLocal<0>, &PutLocal<0>>(m_transform, value);
    case Axis::Y: return TweenValue<&GetLocal<1>, &PutLocal<1>>(m_transform, value);
    default: return TweenValue<&GetLocal<2>, &PutLocal<2>>(m_transform, value);
  }
}

TweenOf<Quat> TransformTweens::TurnTo(Quat rotation) const {
  return TweenValue<&Transform::Rotation, &Transform::SetRotation>(m_transform, rotation);
}
TweenOf<Quat> TransformTweens::TurnLocalTo(Quat rotation) const {
  return TweenValue<&Transform::LocalRotation, &Transform::SetLocalRotation>(m_transform, rotation);
}
TweenOf<Quat> TransformTweens::TurnLocalBy(Quat turn) const {
  return TweenValue<&Transform::LocalRotation, &Transform::SetLocalRotation>(m_transform, turn, true);
}
TweenOf<Vec3> TransformTweens::EulerTo(Vec3 degrees) const {
  return TweenValue<&EulerOf, &Transform::SetEulerAngles>(m_transform, degrees);
}
TweenOf<Vec3> TransformTweens::EulerLocalTo(Vec3 degrees) const {
  return TweenValue<&LocalEulerOf, &Transform::SetLocalEulerAngles>(m_transform, degrees);
}
TweenOf<Vec3> TransformTweens::ScaleTo(Vec3 scale) const {
  return TweenValue<&Transform::LocalScale, &SetScale>(m_transform, scale);
}

TweenOf<float> TransformTweens::Along(const std::vector<Vec3>& points, float lookAhead) const {
  const Way way(points);
  // The call outlives this object and the caller's points, so it keeps its own copy of the way and
  // refers to the transform itself.
  return Tween(m_transform, 0, way.Length(), [&transform = m_transform, way, lookAhead](float metres) {
    const Vec3 place = way.At(metres);
    transform.SetPosition(place);
    if (lookAhead > 0) transform.LookAlong(way.At(metres + lookAhead) - place);
  });
}

// It starts from what it finds at its first step.
TweenOf<float> TransformTweens::Spin(Vec3 ownAxis, float degrees) const {
  return Tween(m_transform, 0, degrees,
               [&transform = m_transform, ownAxis, home = std::optional<Quat>()](float angle) mutable {
                 if (!home) home = transform.LocalRotation();
                 // Counted from home each time, so errors don't add up, and an angle of 720 makes
                 // two turns where a blend between two rotations would make none.
                 transform.SetLocalRotation(*home * AngleAxis(angle, ownAxis));
               });
}

// These two swing around wherever their target is: others may move it meanwhile, or shake it as well.

TweenOf<float> TransformTweens::Shake(float strength, float swings) const {
  return Tween(m_transform, 0, 1,
               [=, &transform = m_transform, home = kZero, last = std::optional<Vec3>()](float share) mutable {
                 const Vec3 now = transform.LocalPosition();
                 // Whatever has changed since the last step was done by others and moves home
                 // along. With home at 1 and last at 1.2, finding 1.7 puts home at 1.5.
                 home = last ? home + (now - *last) : now;
                 // The share serves as seconds of a shake that lasts 1, so the offset is zero at
                 // share 1. Settle writes that share when the tween is stopped early.
                 last = home + ShakeOffset({Vec3(strength), swings, 1}, share);
                 transform.SetLocalPosition(*last);
               })
      .Settling();
}

TweenOf<float> TransformTweens::PunchTurn(Vec3 degrees, float swings) const {
  return Tween(m_transform, 0, 1,
               [=, &transform = m_transform, home = kNoRotation, swing = kNoRotation,
                last = std::optional<Quat>()](float share) mutable {
                 const Quat now = transform.LocalRotation();
                 // Only when someone else has turned it is the last swing taken off again to find
                 // the new home; otherwise home stays exactly as it was.
                 if (!last || now != *last) home = now * glm::conjugate(swing);
                 // With 10 degrees and 2 swings, a share of 0.125 is the first peak: the sine is
                 // 1, times 0.875 gives 8.75 degrees. At share 1 nothing is left.
                 swing = Euler(degrees * std::sin(share * swings * kTurn) * (1 - share));
                 transform.SetLocalRotation(home * swing);
                 // Read back rather than computed, as the next step compares it exactly with what
                 // the transform returns.
                 last = transform.LocalRotation();
               })
      .Settling();
}

TweenOf<Vec3> TransformTweens::Set(TweenOf<Vec3> tween, const TweenSettings& settings) {
  if (!settings.fromCurrent) tween.From(settings.from);
  tween.For(settings.duration).Ease(settings.ease).Repeat(settings.cycles, settings.mode);
  tween.Delay(settings.startDelay).RestAfterEachCycle(settings.endDelay);
  tween.RealTime(settings.realTime).InSteps(settings.inSteps);
  // A curve that isn't empty goes before the named ease when the run is shaped.
  if (!settings.curve.Empty()) tween.Ease(settings.curve);
  return tween;
}

Vec3 ShakeOffset(const ShakeSettings& settings, float seconds) {
  // Also keeps a duration of 0 from reaching the division below.
  if (seconds >= settings.duration) return kZero;
  const float phase = seconds * settings.frequency * kTurn;
  const Vec3 swing{std::sin(phase), std::sin(phase * 1.31f + 2), std::sin(phase * 0.83f + 4)};  // never in step
  // Fades evenly: with a strength of 2 and a duration of 0.5, no axis goes beyond 1 at 0.25
  // seconds.
  return settings.strength * swing * (1 - seconds / settings.duration);
}

TweenOf<float> Shake(const TweenOwner& owner, const ShakeSettings& settings, std::function<void(Vec3)> call) {
  auto shake = Tween(owner, 0, settings.duration,
                     [settings, call = std::move(call)](float seconds) { call(ShakeOffset(settings, seconds)); });
  // Going from 0 to the duration in just that time, and linearly, makes the value the seconds that
  // have passed; another ease would bend the swings.
  shake.For(settings.duration).Ease(Ease::Linear);
  return shake;
}
