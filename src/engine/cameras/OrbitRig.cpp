#include "engine/cameras/OrbitRig.h"

#include "engine/cameras/LookInput.h"
#include "engine/physics/Physics.h"

namespace {

constexpr float kDegreesPerDrag = 8;  // for a drag of 40 pixels at the usual sensitivity
constexpr float kTurnSharpness = 28;
constexpr float kFollowSharpness = 16;
constexpr float kTeleport = 6;  // metres in a frame
constexpr float kUsualDistance = 6.3f;

constexpr float kEyeRadius = 0.2f;    // never nearer to a wall
constexpr float kCareRadius = 0.55f;  // it starts to give way here, so that it rarely has to do so at once
constexpr float kNearerSharpness = 10;
constexpr float kFartherSharpness = 3;

constexpr float kBelowCeiling = 0.35f;
constexpr float kCeilingNormal = -0.3f;
constexpr float kFlatterSharpness = 9;
constexpr float kSteeperSharpness = 3;

constexpr float kTooNear = 2.5f;  // to see more than the back of a head
constexpr float kOverhead = 85;   // degrees
constexpr float kRisingSharpness = 6;

constexpr float kLower = 0.5f;                     // of its offset, at most
constexpr float kLoweredAt = 0.3f;                 // of its distance
constexpr float kFadesFrom = 1.8f, kFaded = 1.1f;  // metres: the target isn't seen any more, but what lies ahead
constexpr float kNoseToWall = 2.5f;
constexpr float kToTheFloor = 35;  // degrees
constexpr float kLoweringSharpness = 8;

}  // namespace

void OrbitRig::Recenter() {
  if (m_target) m_yaw = m_target->EulerAngles().y;
  m_cut = true;
}

Shot OrbitRig::Aim(float seconds) {
  if (!m_yawAxis.empty()) m_yaw += LookInput::Axis(m_yawAxis) * kDegreesPerDrag;
  if (!m_pitchAxis.empty()) m_pitch -= LookInput::Axis(m_pitchAxis) * kDegreesPerDrag * m_pitchSpeed;
  m_pitch = std::clamp(m_pitch, m_lowest, m_highest);

  const Vec3 goal = m_target ? Goal() : m_lastGoal;
  if (Distance(goal, m_lastGoal) > kTeleport) m_cut = true;
  const bool cut = std::exchange(m_cut, false);
  const float turning = cut ? 1 : Smoothing(kTurnSharpness, seconds);
  m_angles.x += (m_pitch - m_angles.x) * turning;
  m_angles.y += DeltaAngle(m_angles.y, m_yaw) * turning;
  if (cut || m_distance < kEyeRadius)
    m_centre = goal;
  else
    Follow(goal, seconds);
  m_lastGoal = goal;

  // Under a ceiling it looks flatter instead of coming close.
  const float tooSteep = std::max(m_angles.x - SteepestPitch(), 0.0f);
  const float flattening = tooSteep > m_flatter ? kFlatterSharpness : kSteeperSharpness;
  m_flatter += (tooSteep - m_flatter) * (cut ? 1 : Smoothing(flattening, seconds));
  // With its back to a wall it rises, and looks a little ahead of who then stands below it.
  const float pitch = m_angles.x - tooSteep;
  m_steeper += (ClearPitch(pitch) - pitch - m_steeper) * (cut ? 1 : Smoothing(kRisingSharpness, seconds));
  const float shown = m_angles.x - m_flatter;
  const Vec3 angles(shown + 0.85f * m_steeper, m_angles.y, 0);
  const Vec3 back = Euler(pitch + m_steeper, m_angles.y, 0) * -kForward;

  // The wide feeler eases the distance; the narrow one is never ignored.
  const float care = Lerp(kCareRadius, kEyeRadius, m_steeper / 10);
  const float wanted = std::min(ClearDistance(m_centre, back, care), SeenFrom(back));
  const float most = ClearDistance(m_centre, back, kEyeRadius);
  const float sharpness = wanted < m_shownDistance ? kNearerSharpness : kFartherSharpness;
  m_shownDistance = cut ? wanted : m_shownDistance + (wanted - m_shownDistance) * Smoothing(sharpness, seconds);
  m_shownDistance = std::min(m_shownDistance, most);
  const Vec3 away = Euler(shown + m_steeper, m_angles.y, 0) * -kForward;
  const float easing = cut ? 1 : Smoothing(kLoweringSharpness, seconds);
  m_lower += (Lowered(wanted) - m_lower) * easing;
  const float down = LooksAtWall(shown) ? std::max(kToTheFloor - shown, 0.0f) : 0;
  m_down += (down - m_down) * easing;
  const Vec3 centre = m_centre - m_offset * m_lower;
  const float free = m_lower > 0.01f ? ClearDistance(centre, away, kEyeRadius) : m_shownDistance;
  return {centre + away * std::min(m_shownDistance, free), angles + Vec3(m_down, 0, 0), m_fieldOfView};
}

// How much lower the point is that it goes round, as a share of the offset: from close by the target would be below the
// picture. Once he has faded there is only the floor to see from down there.
float OrbitRig::Lowered(float distance) const {
  if (m_distance < kEyeRadius) return 0;
  const float nearness = InverseLerp(m_distance, kLoweredAt * m_distance, distance);
  const float seen = InverseLerp(kFaded, kFadesFrom, distance), upright = 1 - Clamp01(m_steeper / 45);
  return kLower * nearness * seen * upright;
}

// It may see over the wall behind him, whose top hides him from there. What is narrower than he doesn't matter.
float OrbitRig::SeenFrom(Vec3 direction) const {
  constexpr float kHalfOfHim = 0.3f;
  const Vec3 aside = Normalized(cross(kUp, direction)) * kHalfOfHim;
  float farthest = 0;
  for (const Vec3& side : {aside, -aside}) {
    const Vec3 head = m_centre - m_offset * kLower + side;
    const auto wall = Physics::Linecast(head, m_centre + direction * m_distance + side, m_obstacles);
    if (!wall) return m_distance;
    farthest = std::max(farthest, FlatDistance(wall->point, head) - kEyeRadius);
  }
  return std::min(farthest / Length(Flat(direction)), m_distance);
}

// Between two walls there is nothing else to see.
bool OrbitRig::LooksAtWall(float pitch) const {
  return m_distance > kEyeRadius && m_shownDistance < kFaded &&
         Physics::Raycast(m_centre, Euler(pitch, m_angles.y, 0) * kForward, kNoseToWall, m_obstacles);
}

Vec3 OrbitRig::Goal() const {
  const Vec3 feet = m_target->Position(), top = m_offset + Normalized(m_offset) * kBelowCeiling;
  const auto ceiling = Physics::Linecast(feet + m_offset * 0.3f, feet + top, m_obstacles);
  return ceiling ? ceiling->point + m_offset - top : feet + m_offset;
}

float OrbitRig::SteepestPitch() const {
  constexpr int kProbes = 4;
  const Vec3 away = Euler(Vec3(m_angles, 0)) * -kForward * (m_distance / kProbes);
  float steepest = 90;
  if (!Physics::SphereCast(m_centre, kBelowCeiling, away, m_distance, m_obstacles)) return steepest;
  for (int i = 1; i <= kProbes; ++i) {
    const Vec3 way = away * static_cast<float>(i), below = m_centre + Flat(way) - kUp;
    const auto ceiling = Physics::Raycast(below, kUp, way.y + 1 + kBelowCeiling, m_obstacles);
    if (!ceiling) continue;
    const float rise = ceiling->point.y - kBelowCeiling - m_centre.y;
    steepest = std::min(steepest, std::asin(Clamp01(rise / Length(way))) * kDegrees);
  }
  return steepest;
}

float OrbitRig::ClearPitch(float pitch) const {
  const Vec3 back = Euler(pitch, m_angles.y, 0) * -kForward;
  const float clear = std::min(ClearDistance(m_centre, back, kEyeRadius), SeenFrom(back));
  const float wanted = std::min(kTooNear, m_distance);
  if (clear >= wanted) return pitch;
  const auto ceiling = Physics::Raycast(m_centre, kUp, wanted, m_obstacles);
  const float room = clear * std::cos(pitch * kRadians);  // to an upright wall
  const float headroom = ceiling ? ceiling->distance - kBelowCeiling : wanted;
  const float steepest = std::min(std::asin(Clamp01(headroom / wanted)) * kDegrees, kOverhead);
  return std::max(std::min(std::acos(Clamp01(room / wanted)) * kDegrees, steepest), pitch);
}

void OrbitRig::Follow(Vec3 goal, float seconds) {
  const Vec3 gap = goal - m_centre;
  // Up and down it takes its time over steps and jumps, and lets nobody climb or fall out of the picture: the nearer
  // it is, the sooner that would be.
  const float lag = gap.y * kUsualDistance / std::max(m_shownDistance, std::min(kFaded, m_distance)), far = lag * lag,
              upSharpness = 1.8f + far * (1.6f + 0.6f * far);
  // Sideways it keeps up with whoever is much too fast for that.
  const float sharpness = kFollowSharpness + 4 * SquaredLength(Flat(gap));
  m_centre += Flat(gap) * Smoothing(sharpness, seconds) + kUp * (gap.y * Smoothing(upSharpness, seconds));
  // The target is never inside a wall, but a point behind it may be.
  const Vec3 behind = m_centre - goal;
  if (const auto hit = Physics::SphereCast(goal, kEyeRadius, behind, Length(behind), m_obstacles))
    m_centre = goal + Normalized(behind) * hit->distance;
}

float OrbitRig::ClearDistance(Vec3 from, Vec3 direction, float radius) const {
  const auto hit = Physics::SphereCast(from, radius, direction, m_distance, m_obstacles);
  const bool blocks = hit && (hit->normal.y > kCeilingNormal || m_steeper > 1);
  return blocks ? hit->distance : m_distance;
}
