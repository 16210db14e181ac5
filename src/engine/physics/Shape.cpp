#include "engine/physics/Shape.h"

#include "engine/physics/CollisionMesh.h"

#include <array>

namespace {

constexpr float kTouching = 1e-4f;  // metres: near enough to count as there

struct Triangle {
  Vec3 a, b, c;
  Vec3 Normal() const { return Normalized(cross(b - a, c - a) * 1e3f); }  // small ones have a normal too
};

// A point on a probe's core and the one nearest to it on a shape.
struct Nearest {
  Vec3 onCore, onShape;
};

// Where the core comes nearest to a box around the origin. Half the slope of the squared distance rises steadily
// along the core, with a bend where the core passes a side's plane: its zero lies between two bends.
Nearest NearestOfBox(Vec3 a, Vec3 b, Vec3 half) {
  const Vec3 along = b - a;
  const auto slope = [&](float t) {
    const Vec3 p = a + along * t;
    return dot(along, p - glm::clamp(p, -half, half));
  };
  float t = 0;
  if (float low = slope(0); low < 0) {
    float high = slope(1), from = 0, to = 1;
    if (high <= 0) {
      t = 1;
    } else {
      for (int axis = 0; axis < 3; ++axis)
        for (const float side : {-half[axis], half[axis]}) {
          const float bend = along[axis] != 0 ? (side - a[axis]) / along[axis] : 0;
          if (bend <= from || bend >= to) continue;
          const float there = slope(bend);
          (there < 0 ? from : to) = bend;
          (there < 0 ? low : high) = there;
        }
      t = from + (to - from) * low / (low - high);
    }
  }
  const Vec3 onCore = a + along * t;
  return {onCore, glm::clamp(onCore, -half, half)};
}

Nearest NearestOfSegments(Vec3 a, Vec3 b, Vec3 c, Vec3 d) {
  const Vec3 u = b - a, v = d - c, w = a - c;
  const float uu = dot(u, u), vv = dot(v, v), uv = dot(u, v), uw = dot(u, w), vw = dot(v, w);
  const float crossing = uu * vv - uv * uv;
  float s = crossing > 1e-6f * uu * vv ? Clamp01((uv * vw - vv * uw) / crossing) : 0;  // else they are parallel
  float t = vv > 0 ? (uv * s + vw) / vv : 0;
  if (t < 0 || t > 1 || vv == 0) {
    t = Clamp01(t);
    s = uu > 0 ? Clamp01((uv * t - uw) / uu) : 0;
  }
  return {a + u * s, c + v * t};
}

bool IsOver(const Triangle& triangle, Vec3 normal, Vec3 p) {
  return dot(cross(triangle.b - triangle.a, p - triangle.a), normal) >= 0 &&
         dot(cross(triangle.c - triangle.b, p - triangle.b), normal) >= 0 &&
         dot(cross(triangle.a - triangle.c, p - triangle.c), normal) >= 0;
}

Gap GapBetween(const Nearest& nearest, float radius) {
  const Vec3 apart = nearest.onCore - nearest.onShape;
  const float distance = Length(apart);
  return {distance - radius, distance > 0 ? apart / distance : kUp, nearest.onShape};
}

Gap GapToBox(const Probe& probe, Vec3 half) {
  const Nearest nearest = NearestOfBox(probe.a, probe.b, half);
  if (!Near(nearest.onCore, nearest.onShape)) return GapBetween(nearest, probe.radius);
  // The core itself is inside: out by the nearest side.
  Gap out{-kInfinity, kUp, nearest.onCore};
  for (int axis = 0; axis < 3; ++axis)
    for (const float side : {-1.0f, 1.0f}) {
      const float distance = std::min(probe.a[axis] * side, probe.b[axis] * side) - half[axis];
      if (distance <= out.distance) continue;
      out.distance = distance;
      out.normal = kZero;
      out.normal[axis] = side;
    }
  out.distance -= probe.radius;
  return out;
}

// A triangle is solid from its front. `twoSided` asks for the mere distance.
Gap GapToTriangle(const Probe& probe, const Triangle& triangle, bool twoSided) {
  const Vec3 normal = triangle.Normal();
  if (normal == kZero) return {};
  const float heightA = dot(probe.a - triangle.a, normal), heightB = dot(probe.b - triangle.a, normal);
  // Who was moved up to a face lies a rounding error before or behind it, and still sees it.
  if (!twoSided && heightA < -kTouching && heightB < -kTouching) return {};
  if (heightA * heightB < 0) {
    const Vec3 through = probe.a + (probe.b - probe.a) * (heightA / (heightA - heightB));
    if (IsOver(triangle, normal, through)) return {std::min(heightA, heightB) - probe.radius, normal, through};
  }
  Nearest nearest;
  float best = kInfinity;
  const auto consider = [&](const Nearest& candidate) {
    const float distance = SquaredLength(candidate.onCore - candidate.onShape);
    if (distance >= best) return;
    best = distance;
    nearest = candidate;
  };
  // Ends over the face go first: there the normal is exact.
  if (IsOver(triangle, normal, probe.a)) consider({probe.a, probe.a - normal * heightA});
  if (IsOver(triangle, normal, probe.b)) consider({probe.b, probe.b - normal * heightB});
  consider(NearestOfSegments(probe.a, probe.b, triangle.a, triangle.b));
  consider(NearestOfSegments(probe.a, probe.b, triangle.b, triangle.c));
  consider(NearestOfSegments(probe.a, probe.b, triangle.c, triangle.a));
  Gap gap = GapBetween(nearest, probe.radius);
  if (best < kTouching * kTouching) gap.normal = normal;
  if (!twoSided && dot(nearest.onCore - nearest.onShape, normal) < -kTouching) return {};
  return gap;
}

// Moves the probe up to the plane that parts it from a convex shape, again and again. It gets there from outside and
// never goes through; one move is enough for a flat side. Who isn't stopped leaves `share` and `at` alone.
template <class GapTo>
bool Approach(const Probe& probe, Vec3 motion, float& share, Gap& at, const GapTo& gapTo) {
  const float least = 1e-4f * Length(motion);  // what slides along a side isn't stopped by it
  float moved = 0;
  Gap gap;
  for (int turn = 0; turn < 24; ++turn) {
    gap = gapTo(probe.Moved(motion * moved));
    const float approach = -dot(motion, gap.normal);
    if (approach <= least || gap.distance == kInfinity) return false;
    if (gap.distance > kTouching) moved += gap.distance / approach;
    if (moved >= share) return false;
    if (gap.distance <= kTouching) break;
  }
  share = moved;
  at = gap;
  return true;
}

// --- Flat-sided shapes: apart if a direction can be found in which they are ---

struct Interval {
  float from, to;
};

struct Box {
  glm::mat3 axes;
  Vec3 centre, half;
  Interval Along(Vec3 axis) const {
    const float middle = dot(centre, axis), reach = dot(half, glm::abs(axis * axes));
    return {middle - reach, middle + reach};
  }
};

Interval Along(const Triangle& triangle, Vec3 axis) {
  const float a = dot(triangle.a, axis), b = dot(triangle.b, axis), c = dot(triangle.c, axis);
  return {std::min({a, b, c}), std::max({a, b, c})};
}
Interval Along(const Box& box, Vec3 axis) { return box.Along(axis); }

template <class Other, std::size_t Sides>
bool BoxTouches(const Box& box, const Other& other, const std::array<Vec3, Sides>& sides,
                const std::array<Vec3, 3>& edges, float within) {
  const auto apartAlong = [&](Vec3 axis) {
    const float length = Length(axis);
    if (length < 1e-5f) return false;
    const Interval mine = box.Along(axis), others = Along(other, axis);
    return std::max(mine.from - others.to, others.from - mine.to) > within * length;
  };
  for (int axis = 0; axis < 3; ++axis) {
    if (apartAlong(box.axes[axis])) return false;
    for (const Vec3 edge : edges)
      if (apartAlong(cross(box.axes[axis], edge))) return false;
  }
  return std::ranges::none_of(sides, apartAlong);
}

// The core of a capsule as a probe.
Probe AsProbe(const Shape& capsule) {
  const Vec3 reach = capsule.axes[1] * capsule.half.y;
  return {capsule.centre - reach, capsule.centre + reach, capsule.radius};
}

Probe LocalTo(const Shape& shape, const Probe& probe) {
  return {shape.ToLocal(probe.a), shape.ToLocal(probe.b), probe.radius};
}

Gap WorldOf(const Shape& shape, const Gap& gap) {
  return {gap.distance, shape.axes * gap.normal, shape.ToWorld(gap.point)};
}

}  // namespace

Bounds Shape::GetBounds() const {
  if (kind == Kind::Capsule) return AsProbe(*this).GetBounds();
  Bounds local{-half, half};
  if (kind == Kind::Mesh) {
    if (!mesh->Tree()) return {centre, centre};
    const Bounds& points = mesh->GetBounds();
    local = {};
    local.Add(points.min * scale);
    local.Add(points.max * scale);
  }
  Mat4 placement(axes);
  placement[3] = Vec4(centre, 1);
  return local.Placed(placement);
}

Gap Shape::GapTo(const Probe& probe, bool bothSides) const {
  if (kind == Kind::Capsule) {
    const Probe own = AsProbe(*this);
    const Nearest nearest = NearestOfSegments(probe.a, probe.b, own.a, own.b);
    Gap gap = GapBetween(nearest, probe.radius + radius);
    if (nearest.onCore == nearest.onShape) gap.normal = axes[0];  // to the side, not up onto its head
    gap.point += gap.normal * radius;
    return gap;
  }
  const Probe local = LocalTo(*this, probe);
  if (kind == Kind::Box) return WorldOf(*this, GapToBox(local, half));
  Gap nearest;
  mesh->ForEachNear(local.GetBounds(), scale, [&](const Vec3* corners) {
    const Gap gap = GapToTriangle(local, {corners[0], corners[1], corners[2]}, bothSides);
    if (gap.distance < nearest.distance) nearest = gap;
  });
  return nearest.distance < kInfinity ? WorldOf(*this, nearest) : nearest;
}

bool Shape::Stops(const Probe& probe, Vec3 motion, float& share, Gap& at) const {
  if (kind == Kind::Capsule)
    return Approach(probe, motion, share, at, [this](const Probe& moved) { return GapTo(moved); });
  const Probe local = LocalTo(*this, probe);
  const Vec3 localMotion = motion * axes;
  bool stops = false;
  if (kind == Kind::Box) {
    stops = Approach(local, localMotion, share, at, [this](const Probe& moved) { return GapToBox(moved, half); });
  } else {
    mesh->ForEachAlong(local.GetBounds(), localMotion * share, scale, [&](const Vec3* corners) {
      const Triangle triangle{corners[0], corners[1], corners[2]};
      stops |= Approach(local, localMotion, share, at,
                        [&](const Probe& moved) { return GapToTriangle(moved, triangle, false); });
    });
  }
  if (stops) at = WorldOf(*this, at);
  return stops;
}

bool Shape::Touches(const Shape& other, float within) const {
  if (kind == Kind::Capsule) {
    if (other.kind != Kind::Mesh) return other.GapTo(AsProbe(*this)).distance <= within;
    Probe local = LocalTo(other, AsProbe(*this));
    local.radius += within;
    bool touches = false;
    other.mesh->ForEachNear(local.GetBounds(), other.scale, [&](const Vec3* corners) {
      touches = touches || GapToTriangle(local, {corners[0], corners[1], corners[2]}, true).distance <= 0;
    });
    return touches;
  }
  if (other.kind == Kind::Capsule || (kind == Kind::Mesh && other.kind == Kind::Box))
    return other.Touches(*this, within);
  if (kind == Kind::Mesh) return false;

  const Box box{glm::transpose(other.axes) * axes, other.ToLocal(centre), half};
  if (other.kind == Kind::Box) {
    const Box others{glm::mat3(1), kZero, other.half};
    const std::array sides{others.axes[0], others.axes[1], others.axes[2]};
    return BoxTouches(box, others, sides, sides, within);
  }
  const Vec3 reach =
      glm::abs(box.axes[0]) * half.x + glm::abs(box.axes[1]) * half.y + glm::abs(box.axes[2]) * half.z + within;
  bool touches = false;
  other.mesh->ForEachNear({box.centre - reach, box.centre + reach}, other.scale, [&](const Vec3* corners) {
    const Triangle triangle{corners[0], corners[1], corners[2]};
    touches = touches ||
              BoxTouches(box, triangle, std::array{triangle.Normal()},
                         std::array{triangle.b - triangle.a, triangle.c - triangle.b, triangle.a - triangle.c}, within);
  });
  return touches;
}
