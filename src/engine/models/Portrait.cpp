/*
 * Draws a model on the processor, without perspective. The constructor turns the corners towards
 * the viewer and fits them into a grid finer than the picture; Draw fills that grid triangle by
 * triangle, keeping the nearest samples, then averages it row by row into pixels. Its place is
 * kept in m_slot, m_next and m_row, so it can stop when the work runs out and go on at the next
 * call. Take belongs after Draw has returned true, as it moves the picture out.
 */
#include "engine/models/Portrait.h"

#include "engine/graphics/Surroundings.h"

namespace {

constexpr float kMargin = 0.03f;

// Twice the signed area of the triangle in x and y; the sign tells which way round its corners go.
float Cross(Vec3 a, Vec3 b, Vec3 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

// The same light for all, whatever the scene: a tool looks the same at night.
Vec3 Lit(const Vertex& vertex, Vec3 normal, const Material& material) {
  static const Surroundings day;
  static const Vec3 toSun = Normalized(Vec3(-0.5f, 0.8f, -0.9f));
  const Colour sky = glm::mix(Vec4(day.bounce), Vec4(day.shade), normal.y * 0.5f + 0.5f);
  // The 0.3 lets light reach past the edge: a surface side-on to the sun still gets 0.3, and it
  // ends where the dot product is about -0.43.
  const float facing = std::max(0.0f, dot(normal, toSun) * 0.7f + 0.3f);
  const Vec3 light = glm::mix(Vec3(sky) + Vec3(day.sun) * facing, Vec3(1), material.Float(Property::Glow));
  return Vec3(vertex.colour) * Vec3(material.GetColour()) * light;
}

}  // namespace

// Small pictures get 3 by 3 samples a pixel, larger ones 2 by 2: 128 by 128 makes a grid of 384,
// 256 by 256 one of 512.
Portrait::Portrait(const Model& model, int width, int height)
    : m_model(model),
      m_turn(Euler(-model.SeenFrom().x, 0, 0) * Yaw(180 - model.SeenFrom().y)),
      m_samples(width * height > 128 * 128 ? 2 : 3),
      m_width(width * m_samples),
      m_height(height * m_samples),
      m_depth(static_cast<std::size_t>(m_width) * static_cast<std::size_t>(m_height), kInfinity),
      m_paint(m_depth.size()),
      m_picture(width, height) {
  Bounds bounds;
  for (const Vertex& vertex : model.GetMesh()->Data().vertices) {
    m_corners.push_back(m_turn * vertex.at);
    bounds.Add(m_corners.back());
  }
  m_prepared = static_cast<int>(m_corners.size()) * 75;  // it may have been read just now
  const Vec2 room(m_width, m_height);
  const Vec3 size = bounds.Size(), middle = bounds.Centre();
  // One scale for both directions keeps the proportions. In 288 by 288 samples a model 1 wide and
  // 2 high gets 0.94 * 288 / 2, about 135 samples a unit.
  const float scale = (1 - 2 * kMargin) * std::min(room.x / size.x, room.y / size.y);
  for (Vec3& corner : m_corners) {
    const Vec3 away = (corner - middle) * scale;
    corner = {room.x / 2 + away.x, room.y / 2 - away.y, away.z};
  }
}

bool Portrait::Draw(int& work) {
  // Charged once, at the first call; if that uses up the work, nothing is drawn until the next.
  work -= std::exchange(m_prepared, 0);
  const Mesh& mesh = *m_model.GetMesh();
  const MeshData& data = mesh.Data();
  for (; m_slot < mesh.SlotCount(); ++m_slot, m_next = 0) {
    const Material& material = *m_model.Materials()[static_cast<std::size_t>(m_slot)];
    const auto corner = [&](std::size_t i) {
      const uint32_t index = data.indices[i];
      return Corner{m_corners[index], Lit(data.vertices[index], m_turn * data.vertices[index].normal, material)};
    };
    const auto first = static_cast<std::size_t>(mesh.FirstIndex(m_slot));
    for (; m_next + 2 < static_cast<std::size_t>(mesh.IndexCount(m_slot)); m_next += 3) {
      // Asked before each triangle, which is then drawn whole, so work can end below zero.
      if (work <= 0) return false;
      const std::size_t i = first + m_next;
      work -= DrawTriangle(corner(i), corner(i + 1), corner(i + 2));
    }
  }
  // Rows wait until all triangles are in, since a later one may still cover any sample.
  for (; m_row < m_picture.height; ++m_row) {
    if (work <= 0) return false;
    SmoothRow();
    work -= m_width * m_samples;
  }
  return true;
}

// The nearest stay in front.
int Portrait::DrawTriangle(const Corner& a, const Corner& b, const Corner& c) {
  constexpr int kWorkForAll = 100, kWorkForARow = 10, kWorkForASample = 2;
  const float area = Cross(a.at, b.at, c.at);
  if (area < 1e-6f) return kWorkForAll;  // seen from behind
  const auto from = [](float x, float y, float z) { return std::max(0, static_cast<int>(std::min({x, y, z}))); };
  const auto to = [](float x, float y, float z, int end) {
    return std::min(end, static_cast<int>(std::max({x, y, z})) + 1);
  };
  const int left = from(a.at.x, b.at.x, c.at.x), right = to(a.at.x, b.at.x, c.at.x, m_width);
  const int top = from(a.at.y, b.at.y, c.at.y), bottom = to(a.at.y, b.at.y, c.at.y, m_height);
  // How much there is of each corner, and how that changes to the right.
  const Vec3 step = Vec3(b.at.y - c.at.y, c.at.y - a.at.y, a.at.y - b.at.y) / area;
  const auto blended = [&](Vec3 share) { return share.x * a.paint + share.y * b.paint + share.z * c.paint; };
  const Vec3 depths(a.at.z, b.at.z, c.at.z), paintStep = blended(step);
  const float depthStep = dot(step, depths);
  int work = kWorkForAll + (bottom - top) * kWorkForARow;
  for (int y = top; y < bottom; ++y) {
    const Vec3 start(static_cast<float>(left) + 0.5f, static_cast<float>(y) + 0.5f, 0);
    // Each corner's share at the centre of the box's leftmost sample. The three add up to 1, and
    // inside the triangle none is negative.
    const Vec3 share = Vec3(Cross(b.at, c.at, start), Cross(c.at, a.at, start), Cross(a.at, b.at, start)) / area;
    float first = 0, last = static_cast<float>(right - left - 1);
    for (int i = 0; i < 3; ++i) {
      // A share grows by its step with each sample, so where it crosses zero bounds the row: -0.5
      // with a step of 0.25 starts it at 2, 1 with a step of -0.125 ends it at 8. A negative share
      // that doesn't change rules out the row.
      if (step[i] > 0)
        first = std::max(first, -share[i] / step[i]);
      else if (step[i] < 0)
        last = std::min(last, -share[i] / step[i]);
      else if (share[i] < 0)
        last = -1;
    }
    if (last < first) continue;
    const int begin = static_cast<int>(std::ceil(first)), end = static_cast<int>(last) + 1;
    const std::size_t row =
        static_cast<std::size_t>(y) * static_cast<std::size_t>(m_width) + static_cast<std::size_t>(left);
    const Vec3 paint = blended(share);
    const float depth = dot(share, depths);
    for (int x = begin; x < end; ++x) {
      const std::size_t place = row + static_cast<std::size_t>(x);
      const float here = depth + depthStep * static_cast<float>(x);
      // At equal depth the earlier triangle stays.
      if (here >= m_depth[place]) continue;
      m_depth[place] = here;
      m_paint[place] = Colour(Vec4(paint + paintStep * static_cast<float>(x), 1)).Packed();
    }
    work += std::max(end - begin, 0) * kWorkForASample;
  }
  return work;
}

void Portrait::SmoothRow() {
  constexpr uint32_t kTwoBytes = 0xFF00FF;  // of four: there is room between them for sums
  const auto all = static_cast<uint32_t>(m_samples * m_samples);
  // Multiplying by this and shifting by 16 replaces a division. For 9 samples it is 7282: a full
  // sum of 2295, plus 4 for rounding, gives 255 again.
  const uint32_t share = 65536 / all + 1;
  for (int x = 0; x < m_picture.width; ++x) {
    uint32_t low = 0, high = 0;
    for (int y = 0; y < m_samples; ++y) {
      const auto first = static_cast<std::size_t>((m_row * m_samples + y) * m_width + x * m_samples);
      for (std::size_t i = first; i < first + static_cast<std::size_t>(m_samples); ++i) {
        // Nine bytes add up to 2295 at most, so no sum runs into its neighbour. Unpainted samples
        // count as zero in colour and alpha alike, which leaves the colours at an edge multiplied
        // by their alpha.
        low += m_paint[i] & kTwoBytes;
        high += m_paint[i] >> 8 & kTwoBytes;
      }
    }
    if (high == 0) continue;
    const auto mean = [&](uint32_t sum) { return (sum + all / 2) * share >> 16; };
    m_picture.At(x, m_row) =
        mean(low & 0xFFFF) | mean(high & 0xFFFF) << 8 | mean(low >> 16) << 16 | mean(high >> 16) << 24;
  }
}
