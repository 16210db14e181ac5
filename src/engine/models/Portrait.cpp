#include "engine/models/Portrait.h"

#include "engine/graphics/Surroundings.h"

namespace {

constexpr float kMargin = 0.03f;

struct Point {
  Vec3 at;  // x to the right and y down, in samples; z away from the viewer
  Vec3 paint;
};

// Triangles in a light of their own, the nearest in front.
class Canvas {
 public:
  Canvas(int width, int height)
      : m_samples(width * height > 128 * 128 ? 2 : 3),
        m_width(width * m_samples),
        m_height(height * m_samples),
        m_depth(Count(), kInfinity),
        m_paint(Count()) {}

  int Width() const { return m_width; }
  int Height() const { return m_height; }

  void Draw(const Point& a, const Point& b, const Point& c) {
    const float area = Cross(a.at, b.at, c.at);
    if (area < 1e-6f) return;  // seen from behind
    const auto from = [](float x, float y, float z) { return std::max(0, static_cast<int>(std::min({x, y, z}))); };
    const auto to = [](float x, float y, float z, int end) {
      return std::min(end, static_cast<int>(std::max({x, y, z})) + 1);
    };
    const int right = to(a.at.x, b.at.x, c.at.x, m_width), bottom = to(a.at.y, b.at.y, c.at.y, m_height);
    for (int y = from(a.at.y, b.at.y, c.at.y); y < bottom; ++y)
      for (int x = from(a.at.x, b.at.x, c.at.x); x < right; ++x) {
        const Vec3 here(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f, 0);
        const float ofA = Cross(b.at, c.at, here) / area, ofB = Cross(c.at, a.at, here) / area, ofC = 1 - ofA - ofB;
        if (ofA < 0 || ofB < 0 || ofC < 0) continue;
        const float depth = ofA * a.at.z + ofB * b.at.z + ofC * c.at.z;
        const std::size_t place = Place(x, y);
        if (depth >= m_depth[place]) continue;
        m_depth[place] = depth;
        m_paint[place] = ofA * a.paint + ofB * b.paint + ofC * c.paint;
      }
  }

  Picture Smoothed() const {
    Picture picture(m_width / m_samples, m_height / m_samples);
    for (int y = 0; y < picture.height; ++y)
      for (int x = 0; x < picture.width; ++x) {
        Vec4 sum(0);
        for (int i = 0; i < m_samples * m_samples; ++i) {
          const std::size_t place = Place(x * m_samples + i % m_samples, y * m_samples + i / m_samples);
          if (m_depth[place] < kInfinity) sum += Vec4(glm::min(m_paint[place], Vec3(1)), 1);
        }
        picture.At(x, y) = Colour(sum / static_cast<float>(m_samples * m_samples)).Packed();
      }
    return picture;
  }

 private:
  static float Cross(Vec3 a, Vec3 b, Vec3 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }
  std::size_t Count() const { return static_cast<std::size_t>(m_width) * static_cast<std::size_t>(m_height); }
  std::size_t Place(int x, int y) const {
    return static_cast<std::size_t>(y) * static_cast<std::size_t>(m_width) + static_cast<std::size_t>(x);
  }

  int m_samples;  // a pixel's side
  int m_width, m_height;
  std::vector<float> m_depth;
  std::vector<Vec3> m_paint;
};

// The same light for all, whatever the scene: a tool looks the same at night.
Vec3 Lit(const Vertex& vertex, Vec3 normal, const Material& material) {
  static const Surroundings day;
  static const Vec3 toSun = Normalized(Vec3(-0.5f, 0.8f, -0.9f));
  const Colour sky = glm::mix(Vec4(day.bounce), Vec4(day.shade), normal.y * 0.5f + 0.5f);
  const float facing = std::max(0.0f, dot(normal, toSun) * 0.7f + 0.3f);
  const Vec3 light = glm::mix(Vec3(sky) + Vec3(day.sun) * facing, Vec3(1), material.Float(Property::Glow));
  return Vec3(vertex.colour) * Vec3(material.GetColour()) * light;
}

}  // namespace

Picture DrawPortrait(const Model& model, int width, int height) {
  const Mesh& mesh = *model.GetMesh();
  const MeshData& data = mesh.Data();
  const Quat turn = Euler(-model.SeenFrom().x, 0, 0) * Yaw(180 - model.SeenFrom().y);
  std::vector<Point> points;
  Bounds bounds;
  for (const Vertex& vertex : data.vertices) {
    points.push_back({turn * vertex.at, kZero});
    bounds.Add(points.back().at);
  }
  Canvas canvas(width, height);
  const Vec2 room(canvas.Width(), canvas.Height());
  const Vec3 size = bounds.Size(), middle = bounds.Centre();
  const float scale = (1 - 2 * kMargin) * std::min(room.x / size.x, room.y / size.y);
  for (Point& point : points) {
    const Vec3 away = (point.at - middle) * scale;
    point.at = {room.x / 2 + away.x, room.y / 2 - away.y, away.z};
  }
  for (int slot = 0; slot < mesh.SlotCount(); ++slot) {
    const Material& material = *model.Materials()[static_cast<std::size_t>(slot)];
    const auto first = static_cast<std::size_t>(mesh.FirstIndex(slot));
    const auto end = first + static_cast<std::size_t>(mesh.IndexCount(slot));
    for (std::size_t i = first; i < end; ++i) {
      const uint32_t index = data.indices[i];
      points[index].paint = Lit(data.vertices[index], turn * data.vertices[index].normal, material);
    }
    for (std::size_t i = first; i + 2 < end; i += 3)
      canvas.Draw(points[data.indices[i]], points[data.indices[i + 1]], points[data.indices[i + 2]]);
  }
  return canvas.Smoothed();
}
