/*
 * Builds ready-made meshes, mostly from flat lines. Lathe turns a side view around y, Extrude
 * gives an outline a thickness, Box and Plane set their corners directly, and the other shapes
 * prepare the input for one of these or turn its result. The direction of a line decides which
 * side is out: outwards lies to the right of travel, so outlines run counter-clockwise.
 * NormalsAlong finds the sharp corners, and vertices are repeated rather than shared so that each
 * side of such a corner can have its own normal.
 */
#include "engine/graphics/Mesh.h"

namespace {

constexpr float kPi = std::numbers::pi_v<float>;
constexpr float kRoundBelow = 50;  // corners that turn by less than this many degrees are shaded as round

// The two normals at each point of a line: that of the segment before it and that of the one after. They are one
// where the corner is round. There the longer segment decides, so that a narrow bevel between two flat faces
// leaves those looking flat and looks round itself.
struct Normals {
  Vec2 before, after;
};

// An open line has no segment beyond its ends, so there the only neighbour counts as both. A
// closed line wraps around and must not repeat its first point at the end.
std::vector<Normals> NormalsAlong(const std::vector<Vec2>& line, bool closed) {
  const std::size_t count = line.size();
  std::vector<Normals> normals(count);
  // The segment turned right by 90 degrees and still as long as the segment, which serves as its
  // weight below. Going up along (0, 1) gives (1, 0), away from the axis.
  const auto outward = [&](std::size_t from) {
    const Vec2 along = line[(from + 1) % count] - line[from % count];
    return Vec2(along.y, -along.x);
  };
  for (std::size_t i = 0; i < count; ++i) {
    const bool first = !closed && i == 0, last = !closed && i + 1 == count;
    const Vec2 before = outward(first ? i : i + count - 1), after = outward(last ? i + count - 1 : i);
    const Vec2 a = Normalized(before), b = Normalized(after);
    if (dot(a, b) > std::cos(kRoundBelow * kRadians)) {
      // Weighted by squared length. On a default cylinder the bevel is 0.07 long and the wall 0.9,
      // so the weights are 0.005 and 0.81, and the shared normal is almost exactly that of the
      // wall.
      const Vec2 both = Normalized(a * dot(before, before) + b * dot(after, after));
      normals[i] = {both, both};
    } else {
      normals[i] = {a, b};
    }
  }
  return normals;
}

// Sums up twice the signed area, of which only the sign matters. The unit square,
// counter-clockwise from the origin, gives 0 + 1 + 1 + 0 = 2. An outline without area counts as
// not clockwise.
bool IsClockwise(const std::vector<Vec2>& outline) {
  float area = 0;
  for (std::size_t i = 0; i < outline.size(); ++i) {
    const Vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
    area += a.x * b.y - a.y * b.x;
  }
  return area < 0;
}

// Cuts the inside of an outline into triangles, corner by corner.
std::vector<uint32_t> Fill(const std::vector<Vec2>& outline) {
  // Above zero where the way from a over b to c bends left, which is an outward corner of a
  // counter-clockwise outline.
  const auto turn = [](Vec2 a, Vec2 b, Vec2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); };
  std::vector<uint32_t> left, triangles;
  for (uint32_t i = 0; i < outline.size(); ++i) left.push_back(i);
  // Each cut removes one corner, so n points always give n - 2 triangles: 5 for the 7 points of an
  // arrow. The misses count the corners refused in a row since the last cut.
  for (std::size_t i = 0, misses = 0; left.size() > 2 && misses <= left.size();) {
    const std::size_t count = left.size();
    const uint32_t before = left[(i + count - 1) % count], corner = left[i % count], after = left[(i + 1) % count];
    const Vec2 a = outline[before], b = outline[corner], c = outline[after];
    // A corner can go if it bends outwards and no other remaining point lies in its triangle or on
    // the rim of it. Otherwise the cut would cover ground outside the outline.
    const bool free = turn(a, b, c) > 0 && std::ranges::none_of(left, [&](uint32_t other) {
                        const Vec2 p = outline[other];
                        return other != before && other != corner && other != after && turn(a, b, p) >= 0 &&
                               turn(b, c, p) >= 0 && turn(c, a, p) >= 0;
                      });
    // After a whole round without a free corner, as when the remaining points lie on one line, one
    // is cut regardless. Without this the loop would stop with a hole left in the face.
    if (free || misses == count) {
      triangles.insert(triangles.end(), {before, corner, after});
      left.erase(left.begin() + static_cast<std::ptrdiff_t>(i % count));
      misses = 0;
    } else {
      ++misses;
      ++i;
    }
  }
  return triangles;
}

// Adds steps + 1 points, both ends included, so steps must be at least 1. Angles count from +x
// towards +y.
void Arc(std::vector<Vec2>& line, Vec2 centre, float radius, float fromDegrees, float toDegrees, int steps) {
  for (int i = 0; i <= steps; ++i) {
    const float angle =
        (fromDegrees + (toDegrees - fromDegrees) * static_cast<float>(i) / static_cast<float>(steps)) * kRadians;
    line.push_back(centre + Vec2(std::cos(angle), std::sin(angle)) * radius);
  }
}

}  // namespace

MeshData Shapes::Lathe(const std::vector<Vec2>& profile, int sides) {
  MeshData data;
  // A profile that ends exactly where it began is a ring. The repeated point is left out while the
  // normals are found, so that the seam is shaded like any other corner, and its normals are then
  // added again to match the profile.
  const bool closed = profile.size() > 2 && profile.front() == profile.back();
  std::vector<Normals> normals =
      NormalsAlong(closed ? std::vector<Vec2>(profile.begin(), profile.end() - 1) : profile, closed);
  if (closed) normals.push_back(normals.front());
  float length = 0, along = 0;
  for (std::size_t i = 0; i + 1 < profile.size(); ++i) length += glm::length(profile[i + 1] - profile[i]);

  // Each segment gets a strip of its own with two vertices per column. Neighbouring strips share
  // places but not vertices, so their normals may differ.
  for (std::size_t i = 0; i + 1 < profile.size(); ++i) {
    const float next = along + glm::length(profile[i + 1] - profile[i]);
    const auto first = static_cast<uint32_t>(data.vertices.size());
    // One column more than there are sides: the last lies on the first but has 1 instead of 0 as
    // its texture coordinate. Otherwise the whole texture would run backwards across the last
    // side.
    for (int side = 0; side <= sides; ++side) {
      const float share = static_cast<float>(side) / static_cast<float>(sides), angle = share * 2 * kPi;
      // The sine of a full turn in floats isn't quite zero. Exact values close the seam without a
      // gap.
      const float sine = side == sides ? 0 : std::sin(angle), cosine = side == sides ? 1 : std::cos(angle);
      const auto add = [&](Vec2 point, Vec2 normal, float v) {
        data.vertices.push_back({{point.x * sine, point.y, point.x * cosine},
                                 {normal.x * sine, normal.y, normal.x * cosine},
                                 Colours::White,
                                 {share, v / length}});
      };
      add(profile[i], normals[i].after, along);
      add(profile[i + 1], normals[i + 1].before, next);
      if (side == sides) break;
      const uint32_t a = first + static_cast<uint32_t>(side) * 2;
      // The first triangle has two corners on the lower ring, the second has two on the upper. A
      // ring on the axis is a single point, so its triangle would have no area. A default sphere
      // thus has 2 * 16 + 6 * 32 = 224 triangles.
      if (profile[i].x > 0) data.indices.insert(data.indices.end(), {a, a + 2, a + 3});
      if (profile[i + 1].x > 0) data.indices.insert(data.indices.end(), {a, a + 3, a + 1});
    }
    along = next;
  }
  return data;
}

MeshData Shapes::Extrude(const std::vector<Vec2>& outline, float thickness, float bevel) {
  MeshData data;
  const std::size_t count = outline.size();
  // Drawn the other way round, it would be inside out.
  if (IsClockwise(outline)) return Extrude({outline.rbegin(), outline.rend()}, thickness, bevel);
  const float back = thickness / 2;
  // Leaves at least a tenth of the half thickness on each side of the middle as straight wall.
  bevel = std::min(bevel, back * 0.9f);
  const std::vector<Normals> normals = NormalsAlong(outline, true);
  std::vector<Vec2> inner(count);
  for (std::size_t i = 0; i < count; ++i) {
    const Vec2 a = Normalized(outline[i] - outline[(i + count - 1) % count]);
    const Vec2 b = Normalized(outline[(i + 1) % count] - outline[i]);
    const Vec2 outwards = Vec2(a.y + b.y, -a.x - b.x);  // as long as the corner is straight
    // Moves both edges at a corner inwards by the bevel. On a straight line outwards has length 2
    // and is divided by 2; at a right angle it has length 1.41 and is divided by 1, which is one
    // bevel along each edge. The lower limit of 0.5 keeps sharp tips from moving by more than two
    // bevels.
    inner[i] = outline[i] - outwards * (bevel / std::max(0.5f, dot(outwards, outwards) / 2));
  }
  Bounds bounds;
  for (const Vec2 point : outline) bounds.Add({point, 0});
  const auto uv = [&](Vec2 point) { return (point - Vec2(bounds.min)) / Vec2(bounds.Size()); };

  // The triangles are found on the outline but used for inner, which has the same points in the
  // same order.
  const std::vector<uint32_t> fill = Fill(outline);
  for (const float side : {-1.0f, 1.0f}) {
    const auto first = static_cast<uint32_t>(data.vertices.size());
    for (const Vec2 point : inner)
      data.vertices.push_back({{point, back * side}, {0, 0, side}, Colours::White, uv(point)});
    for (std::size_t i = 0; i < fill.size(); i += 3) {
      const uint32_t second = first + fill[i + 1], third = first + fill[i + 2];
      // Seen from behind, the same triangle runs the other way round, so the back swaps two
      // corners to face outwards.
      data.indices.insert(data.indices.end(), {first + fill[i], side > 0 ? second : third, side > 0 ? third : second});
    }
  }
  for (std::size_t i = 0; i < count; ++i) {
    const std::size_t next = (i + 1) % count;
    const Vec3 from(normals[i].after, 0), to(normals[next].before, 0);
    const auto corner = [&](std::size_t at, const std::vector<Vec2>& line, float z, Vec3 normal) {
      return Vertex{{line[at], z}, normal, Colours::White, uv(line[at])};
    };
    const float wall = back - bevel;
    data.AddQuad(corner(i, outline, -wall, from), corner(next, outline, -wall, to), corner(next, outline, wall, to),
                 corner(i, outline, wall, from));
    // The bevels start with the normal of the flat face and end with that of the wall, so the
    // shading passes smoothly between them.
    data.AddQuad(corner(i, inner, -back, -kForward), corner(next, inner, -back, -kForward),
                 corner(next, outline, -wall, to), corner(i, outline, -wall, from));
    data.AddQuad(corner(i, outline, wall, from), corner(next, outline, wall, to), corner(next, inner, back, kForward),
                 corner(i, inner, back, kForward));
  }
  return data;
}

MeshData Shapes::Box(Vec3 size, float bevel) {
  MeshData data;
  const Vec3 half = size * 0.5f;
  // At least 30% of the smallest half stays flat, so opposite bevels never meet.
  bevel = std::min(bevel, std::min({half.x, half.y, half.z}) * 0.7f);
  // Each face is its own four vertices; bevels and corners join them and so shade from one face to the next.
  const auto vertex = [&](int axis, int sign, int a, int b) {
    // Must match the order in which the loops below add vertices. The face towards +y, with a = -1
    // along z and b = 1 along x, gives 8 + 4 + 0 + 1 = 13.
    return static_cast<uint32_t>(axis * 8 + (sign > 0) * 4 + (a > 0) * 2 + (b > 0));
  };
  for (int axis = 0; axis < 3; ++axis)
    for (const int sign : {-1, 1})
      for (const int a : {-1, 1})
        for (const int b : {-1, 1}) {
          Vec3 corner = half - bevel;
          corner[axis] = half[axis];
          corner[axis] *= static_cast<float>(sign);
          corner[(axis + 1) % 3] *= static_cast<float>(a);
          corner[(axis + 2) % 3] *= static_cast<float>(b);
          Vec3 normal = kZero;
          normal[axis] = static_cast<float>(sign);
          // Texture coordinates follow the place in the box, so a face with bevels doesn't reach 0
          // and 1: at size 1 and bevel 0.06 it spans 0.06 to 0.94. The tiny minimum avoids
          // dividing by a size of zero.
          const Vec3 share = corner / glm::max(size, Vec3(1e-6f)) + 0.5f;
          const Vec2 uv = axis == 0   ? Vec2(share.z, share.y)
                          : axis == 1 ? Vec2(share.x, share.z)
                                      : Vec2(share.x, share.y);
          data.vertices.push_back({corner, normal, Colours::White, uv});
        }
  const auto triangle = [&](uint32_t a, uint32_t b, uint32_t c) {
    const Vertex &p = data.vertices[a], &q = data.vertices[b], &r = data.vertices[c];
    // The normals decide the order of the corners, so callers may name them in either direction.
    const bool outwards = dot(cross(q.at - p.at, r.at - p.at), p.normal + q.normal + r.normal) > 0;
    data.indices.insert(data.indices.end(), {a, outwards ? b : c, outwards ? c : b});
  };
  const auto quad = [&](uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    triangle(a, b, c);
    triangle(a, c, d);
  };
  for (int axis = 0; axis < 3; ++axis)
    for (const int sign : {-1, 1}) {
      quad(vertex(axis, sign, -1, -1), vertex(axis, sign, 1, -1), vertex(axis, sign, 1, 1), vertex(axis, sign, -1, 1));
      if (bevel <= 0) continue;
      const int next = (axis + 1) % 3;  // the edge between this face and each of the next axis
      // Pairing each axis only with the next one meets each of the 12 edges once. The last two
      // arguments swap roles between the faces, since a and b count from the face's own axis.
      for (const int other : {-1, 1})
        quad(vertex(axis, sign, other, -1), vertex(axis, sign, other, 1), vertex(next, other, 1, sign),
             vertex(next, other, -1, sign));
    }
  // One triangle for each of the 8 corners, joining the three faces that meet there. With 12
  // triangles for the faces and 24 for the edges, that makes 44.
  if (bevel > 0)
    for (const int x : {-1, 1})
      for (const int y : {-1, 1})
        for (const int z : {-1, 1}) triangle(vertex(0, x, y, z), vertex(1, y, z, x), vertex(2, z, x, y));
  return data;
}

MeshData Shapes::Sphere(float radius, int sides) {
  std::vector<Vec2> profile;
  // Half as many steps as sides, as the arc is only half a circle: with 16 sides, both steps are
  // 22.5 degrees.
  Arc(profile, Vec2(0), radius, -90, 90, std::max(3, sides / 2));
  // Rounding can leave the poles slightly off the axis, and Lathe drops the empty triangles only
  // for points that aren't beyond it.
  profile.front().x = profile.back().x = 0;
  return Lathe(profile, sides);
}

MeshData Shapes::Capsule(float radius, float height, int sides) {
  // A height below two radii gives a sphere, which is then taller than asked for.
  const float middle = std::max(0.0f, height / 2 - radius);
  const int steps = std::max(2, sides / 4);
  std::vector<Vec2> profile;
  Arc(profile, {0, -middle}, radius, -90, 0, steps);
  Arc(profile, {0, middle}, radius, 0, 90, steps);
  // Without a straight part, both arcs meet in the same point. One of the two goes, since a
  // segment without length has no normal.
  if (middle == 0) profile.erase(profile.begin() + steps);
  profile.front().x = profile.back().x = 0;
  return Lathe(profile, sides);
}

MeshData Shapes::Cylinder(float radius, float height, float bevel, int sides) {
  const float half = height / 2;
  bevel = std::min({bevel, radius * 0.7f, half * 0.7f});
  return Lathe({{0, -half},
                {radius - bevel, -half},
                {radius, -half + bevel},
                {radius, half - bevel},
                {radius - bevel, half},
                {0, half}},
               sides);
}

MeshData Shapes::Cone(float radius, float height, float topRadius, int sides) {
  const float half = height / 2, bevel = std::min(radius, height) * 0.06f;
  std::vector<Vec2> profile{{0, -half}, {radius - bevel, -half}, {radius, -half + bevel}};
  // With a top radius of 0 the side runs straight to the tip. Otherwise there is a bevelled flat
  // top, whose inner edge must not cross the axis.
  if (topRadius > 0)
    profile.insert(profile.end(), {{topRadius, half - bevel}, {std::max(0.0f, topRadius - bevel), half}});
  profile.push_back({0, half});
  return Lathe(profile, sides);
}

MeshData Shapes::Torus(float radius, float thickness, int sides) {
  std::vector<Vec2> profile;
  // The tube's centre lies half a thickness inside the radius, so radius is the outer edge. Ten
  // steps turn by 36 degrees each, few enough to be shaded as round.
  Arc(profile, {radius - thickness / 2, 0}, thickness / 2, 0, 360, 10);
  // Lathe takes the ring as closed only if both ends are exactly equal, which rounding at 360
  // degrees may prevent.
  profile.back() = profile.front();
  return Lathe(profile, sides);
}

MeshData Shapes::Wedge(Vec3 size) {
  const float z = size.z / 2, y = size.y / 2;
  // Drawn from the side with z along x, then turned so that the high end points to +z.
  return Extrude({{-z, -y}, {z, -y}, {z, y}}, size.x, 0.04f).Turn({0, -90, 0});
}

MeshData Shapes::Star(float radius, float thickness, int points) {
  std::vector<Vec2> outline;
  for (int i = 0; i < points * 2; ++i) {
    // Starts straight up and goes counter-clockwise, with tips at even steps and notches at odd
    // ones, 36 degrees apart for five points.
    const float angle = kPi / 2 + kPi * static_cast<float>(i) / static_cast<float>(points);
    outline.push_back(Vec2(std::cos(angle), std::sin(angle)) * (i % 2 ? radius * 0.5f : radius));
  }
  return Extrude(outline, thickness, radius * 0.12f);
}

MeshData Shapes::Heart(float size, float thickness) {
  std::vector<Vec2> outline;
  constexpr int kPoints = 32;
  for (int i = 0; i < kPoints; ++i) {
    // From the bottom tip at t = pi up the right side, through the notch at t = 0 and down the
    // left, hence counter-clockwise. The curve is 32 units wide, so size is the width.
    const float t = kPi - 2 * kPi * static_cast<float>(i) / kPoints;
    const float sine = std::sin(t);
    // Drops two points on either side of each tip, 8 of the 32.
    if (std::abs(sine) > 0.01f && std::abs(sine) < 0.45f) continue;  // crowded around both tips
    outline.push_back(Vec2(16 * sine * sine * sine,
                           13 * std::cos(t) - 5 * std::cos(2 * t) - 2 * std::cos(3 * t) - std::cos(4 * t) + 2.5f) *
                      (size / 32));
  }
  return Extrude(outline, thickness, size * 0.05f);
}

MeshData Shapes::Arrow(float length, float width, float thickness) {
  // The head is 0.6 widths long, so the length must be greater than that to leave a shaft.
  const float tip = length / 2, neck = tip - width * 0.6f, head = width / 2, shaft = width * 0.2f;
  return Extrude({{-shaft, -tip}, {shaft, -tip}, {shaft, neck}, {head, neck}, {0, tip}, {-head, neck}, {-shaft, neck}},
                 thickness, thickness * 0.15f)
      .Turn({90, 0, 0});
}

MeshData Shapes::Gem(float radius, float height, int sides) {
  const float half = height / 2;
  // Lathe shades smoothly around the axis; Facet gives each side its hard edges.
  return Lathe({{0, -half}, {radius, half * 0.35f}, {radius * 0.6f, half}, {0, half}}, sides).Facet();
}

MeshData Shapes::Plane(Vec2 size) {
  MeshData data;
  const Vec2 h = size / 2.0f;
  const auto corner = [&](float x, float z) {
    return Vertex{{x * h.x, 0, z * h.y}, kUp, Colours::White, Vec2(x, z) * 0.5f + 0.5f};
  };
  data.AddQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
  return data;
}

// The turn takes the plane's +z to up, so the texture stands upright, and its face to -z.
MeshData Shapes::Quad(Vec2 size) { return Plane(size).Turn({-90, 0, 0}); }

// Running from the rim to the axis makes the right of travel point up.
MeshData Shapes::Disc(float radius, int sides) { return Lathe({{radius, 0}, {0, 0}}, sides); }
