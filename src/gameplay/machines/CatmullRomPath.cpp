/*
 * Drives a transform along points with one tween, whose share runs from 0 to 1. MoveAlongPath
 * turns length and speed into a duration and picks how a share becomes a position: by distance on
 * straight lines, by segment and t on a spline. The other methods are the geometry for this and
 * keep no state.
 */
#include "gameplay/machines/CatmullRomPath.h"

#include "engine/objects/Object.h"

namespace {
// Points nearer than 0.01 to each other give no usable direction, so the mover keeps the one it
// has.
constexpr float kWorthTurning = 1e-4f;  // a squared distance
constexpr int kSamples = 10;
}  // namespace

TweenHandle CatmullRomPath::MoveAlongPath(Transform& mover, std::vector<Vec3> points, Way way) {
  // The speed is a divisor below, and a segment needs two points.
  if (points.size() < 2 || way.speed <= 0) return {};
  const std::vector<float> distances = CumulativeLengths(points);
  const float length = way.smooth ? SplineLength(points, kSamples) : distances.back();
  const auto face = [self = &mover](Vec3 from, Vec3 to) {
    if (SquaredLength(to - from) > kWorthTurning) self->LookAlong(to - from);
  };
  std::function<void(float)> follow;
  if (way.smooth) {
    follow = [self = &mover, points, face, start = mover.Position(), facing = way.facing](float share) {
      const int last = static_cast<int>(points.size()) - 1;
      // Each part gets an equal share: with 5 points, 0.6 * 4 = 2.4 is segment 2 at t = 0.4. A
      // share of 1 is held to segment 3 at t = 1, the last point.
      const int segment = std::clamp(static_cast<int>(share * static_cast<float>(last)), 0, last - 1);
      self->SetPosition(
          PointInSegment(points, segment, share * static_cast<float>(last) - static_cast<float>(segment)));
      if (facing > 0) face(start, self->Position());
    };
  } else {
    follow = [self = &mover, points, distances, face, length, facing = way.facing](float share) {
      const float gone = share * length;
      self->SetPosition(PointAtDistance(points, distances, gone));
      if (facing > 0) face(self->Position(), PointAtDistance(points, distances, std::min(gone + facing, length)));
    };
  }
  // 20 metres at speed 5 take 4 seconds; on a spline the speed is thus only an average.
  auto tween = Tween(mover, 0, 1, [follow](float share) { follow(share); }).For(length / way.speed).Ease(way.ease);
  // An endless tween never finishes, so onComplete is left out when looping.
  if (way.loop)
    std::move(tween).Repeat(kEndless, Cycle::ThereAndBack);
  else if (way.onComplete)
    std::move(tween).OnDone(std::move(way.onComplete));
  return tween;
}

std::vector<float> CatmullRomPath::CumulativeLengths(const std::vector<Vec3>& points) {
  // Points (0, 0, 0), (3, 0, 0) and (3, 4, 0) give 0, 3 and 7.
  std::vector<float> distances(points.size(), 0.0f);
  for (std::size_t i = 1; i < points.size(); ++i) distances[i] = distances[i - 1] + Distance(points[i - 1], points[i]);
  return distances;
}

Vec3 CatmullRomPath::PointAtDistance(const std::vector<Vec3>& points, const std::vector<float>& distances,
                                     float distance) {
  // Takes the first part that reaches far enough: with 0, 3, 7 a distance of 5 lies halfway along
  // the second. Beyond the end it is the last point.
  for (std::size_t i = 1; i < points.size(); ++i)
    if (distances[i] >= distance)
      return Lerp(points[i - 1], points[i], InverseLerp(distances[i - 1], distances[i], distance));
  return points.back();
}

Vec3 CatmullRomPath::PointOnSpline(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
  // t = 0 gives p1 and t = 1 gives p2; p0 and p3 only shape the curve between them.
  return 0.5f * (2.0f * p1 + (p2 - p0) * t + (2.0f * p0 - 5.0f * p1 + 4.0f * p2 - p3) * (t * t) +
                 (3.0f * p1 - p0 - 3.0f * p2 + p3) * (t * t * t));
}

Vec3 CatmullRomPath::PointInSegment(const std::vector<Vec3>& points, int segment, float t) {
  const auto at = [&points](int i) {
    // The end points stand in for the neighbours they lack: segment 0 uses points 0, 0, 1 and 2.
    return points[static_cast<std::size_t>(std::clamp(i, 0, static_cast<int>(points.size()) - 1))];
  };
  return PointOnSpline(at(segment - 1), at(segment), at(segment + 1), at(segment + 2), t);
}

float CatmullRomPath::SplineLength(const std::vector<Vec3>& points, int samples) {
  float length = 0;
  for (int segment = 0; segment + 1 < static_cast<int>(points.size()); ++segment) {
    Vec3 last = points[static_cast<std::size_t>(segment)];
    // Adds up straight chords, so a curve comes out slightly short; more samples come closer.
    for (int i = 1; i <= samples; ++i) {
      const Vec3 next = PointInSegment(points, segment, static_cast<float>(i) / static_cast<float>(samples));
      length += Distance(last, next);
      last = next;
    }
  }
  return length;
}
