/*
 * Builds shapes and turns them into finished meshes that equal shapes share. MeshData's methods
 * change the vertices and indices in place and return the shape, so calls can be chained and their
 * order matters. Make darkens the foot and passes the shape to Share, which joins equal vertices
 * and looks for a living mesh with the same data. A finished mesh makes its buffers, coarser
 * versions and area sums when first asked and keeps them. It does so inside const methods and
 * without locks, so it must not be used by several threads at once.
 */
#include "engine/graphics/Mesh.h"

#include "engine/graphics/gpu/MeshBuffers.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <map>
#include <unordered_map>

// --- Putting a shape together ---

MeshData& MeshData::Add(const MeshData& other) {
  // Indices of the other shape count from its own first vertex and have to move up by what is
  // already here. The other must not be this shape itself, as the lists grow while it is read. Its
  // slots are not taken over.
  const auto first = static_cast<uint32_t>(vertices.size());
  vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
  indices.reserve(indices.size() + other.indices.size());
  for (const uint32_t index : other.indices) indices.push_back(first + index);
  return *this;
}

MeshData& MeshData::AddSlot(const MeshData& other) {
  // Only the starts of slots after the first are stored: after 36 indices, slot 1 starts at 36.
  slots.push_back(static_cast<uint32_t>(indices.size()));
  return Add(other);
}

MeshData& MeshData::Move(Vec3 by) {
  for (Vertex& vertex : vertices) vertex.at += by;
  return *this;
}

MeshData& MeshData::Turn(Quat rotation) {
  for (Vertex& vertex : vertices) {
    vertex.at = rotation * vertex.at;
    vertex.normal = rotation * vertex.normal;
  }
  return *this;
}

MeshData& MeshData::Scale(Vec3 by) {
  // Normals need dividing by the scale. Multiplying by the product of the other two axes gives the
  // same direction without dividing by zero: (2, 1, 1) gives (1, 2, 2). A negative product turns
  // them round, which sign undoes.
  const Vec3 slope(by.y * by.z, by.x * by.z, by.x * by.y);  // how normals follow, also when an axis is 0
  const float sign = by.x * by.y * by.z < 0 ? -1.0f : 1.0f;
  for (Vertex& vertex : vertices) {
    vertex.at *= by;
    vertex.normal = Normalized(vertex.normal * slope) * sign;
  }
  if (sign < 0)  // mirrored: the triangles would face inwards
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) std::swap(indices[i + 1], indices[i + 2]);
  return *this;
}

MeshData& MeshData::Paint(Colour colour) {
  for (Vertex& vertex : vertices) vertex.colour = colour;
  return *this;
}

MeshData& MeshData::Paint(Colour bottom, Colour top) {
  // Measured over everything added so far, so parts added later keep their own colours.
  const Bounds bounds = GetBounds();
  for (Vertex& vertex : vertices)
    vertex.colour = Colour(Lerp(bottom, top, InverseLerp(bounds.min.y, bounds.max.y, vertex.at.y)));
  return *this;
}

MeshData& MeshData::SetPart(int part) {
  for (Vertex& vertex : vertices) vertex.part = part;
  return *this;
}

MeshData& MeshData::WrapTexture(float metres) {
  // Each triangle gets corners of its own, because a corner shared by two sides would need two
  // places in the texture. Indices keep their number and order, so slots stay valid.
  std::vector<Vertex> corners;
  for (const uint32_t index : indices) corners.push_back(vertices[index]);
  for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
    const Vec3 facing = cross(corners[i + 1].at - corners[i].at, corners[i + 2].at - corners[i].at),
               size = glm::abs(facing);
    for (std::size_t corner = i; corner < i + 3; ++corner) {
      const Vec3 at = corners[corner].at / metres;
      // Each triangle is laid on the plane it faces most, with up and down winning ties. The signs
      // below keep the texture from being mirrored on opposite sides. With 4 metres, a place at 6
      // gives 1.5 repeats.
      if (size.y >= size.x && size.y >= size.z)
        corners[corner].uv = {at.x, at.z};
      else if (size.z >= size.x)
        corners[corner].uv = {facing.z < 0 ? at.x : -at.x, at.y};
      else
        corners[corner].uv = {facing.x > 0 ? at.z : -at.z, at.y};
      indices[corner] = static_cast<uint32_t>(corner);
    }
  }
  vertices = std::move(corners);
  return *this;
}

MeshData& MeshData::Facet() {
  std::vector<Vertex> corners;
  for (const uint32_t index : indices) corners.push_back(vertices[index]);
  for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
    // A small triangle has a tiny cross product, 0.000001 for sides of 0.001. The factor lifts it
    // away from zero and leaves its direction alone.
    const Vec3 normal = Normalized(cross(corners[i + 1].at - corners[i].at, corners[i + 2].at - corners[i].at) * 1e3f);
    for (std::size_t corner = i; corner < i + 3; ++corner) {
      corners[corner].normal = normal;
      indices[corner] = static_cast<uint32_t>(corner);
    }
  }
  vertices = std::move(corners);
  return *this;
}

void MeshData::AddTriangle(const Vertex& a, const Vertex& b, const Vertex& c) {
  const auto first = static_cast<uint32_t>(vertices.size());
  vertices.insert(vertices.end(), {a, b, c});
  indices.insert(indices.end(), {first, first + 1, first + 2});
}

void MeshData::AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d) {
  const auto first = static_cast<uint32_t>(vertices.size());
  vertices.insert(vertices.end(), {a, b, c, d});
  // Both triangles use the edge from a to c, so the corners must be given in order around the
  // quad.
  indices.insert(indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

Bounds MeshData::GetBounds() const {
  Bounds bounds;
  for (const Vertex& vertex : vertices) bounds.Add(vertex.at);
  return bounds;
}

// --- Finished shapes ---

namespace {

// Shapes are made face by face; where neighbours agree on a vertex, the card should work on it once.
void ShareVertices(MeshData& data) {
  // Vertices are compared byte by byte: 0 and -0 count as different, which costs a vertex but does
  // no harm.
  const auto bytes = [](const Vertex& vertex) {
    return std::string_view(reinterpret_cast<const char*>(&vertex), sizeof vertex);
  };
  std::unordered_map<std::string_view, uint32_t> places;
  std::vector<Vertex> shared;
  shared.reserve(data.vertices.size());  // the names of the map point into it
  for (uint32_t& index : data.indices) {
    // The key looks into data.vertices, which must stay unchanged until the loop ends; hence the
    // separate list. Vertices that no index uses are dropped.
    const auto [place, isNew] = places.try_emplace(bytes(data.vertices[index]), static_cast<uint32_t>(shared.size()));
    if (isNew) shared.push_back(data.vertices[index]);
    index = place->second;
  }
  data.vertices = std::move(shared);
}

std::size_t HashOf(const MeshData& data) {
  const auto bytes = [](const auto& list) {
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(list.data()), list.size() * sizeof(list[0])});
  };
  // The factors keep the lists from cancelling each other out. Equal hashes prove nothing yet, so
  // Share compares the data too.
  return bytes(data.vertices) ^ bytes(data.indices) * 31 ^ bytes(data.slots) * 1009;
}

bool Equal(const MeshData& a, const MeshData& b) {
  const auto same = [](const auto& one, const auto& other) {
    return one.size() == other.size() &&
           (one.empty() || std::memcmp(one.data(), other.data(), one.size() * sizeof(one[0])) == 0);
  };
  return same(a.vertices, b.vertices) && same(a.indices, b.indices) && same(a.slots, b.slots);
}

// Which way it looks most: one of six.
uint32_t SideOf(Vec3 normal) {
  const Vec3 size = glm::abs(normal);
  const int axis = size.y >= size.x && size.y >= size.z ? 1 : size.x >= size.z ? 0 : 2;
  // Gives 0 and 1 for x, 2 and 3 for y, 4 and 5 for z, the odd ones being negative.
  return static_cast<uint32_t>(axis * 2 + (normal[axis] < 0));
}

// Not on bodies with parts, which turn.
void DarkenFoot(MeshData& data) {
  constexpr float kDarker = 0.4f, kLeastHeight = 0.35f, kUpright = 0.75f;
  const Bounds bounds = data.GetBounds();
  if (bounds.Size().y < kLeastHeight) return;
  if (std::ranges::any_of(data.vertices, [](const Vertex& vertex) { return vertex.part != 0; })) return;
  for (Vertex& vertex : data.vertices) {
    // Faces that look up keep their colour.
    if (vertex.normal.y > kUpright) continue;
    // 1 at the foot and 0 at the top, squared to stay near the ground: the shade is 0.4 at the
    // foot but only 0.1 at half height. Blue loses less than red and green.
    const float low = InverseLerp(bounds.max.y, bounds.min.y, vertex.at.y), shade = kDarker * low * low;
    vertex.colour = Colour(Vec4(vertex.colour) * Vec4(1 - shade, 1 - shade, 1 - 0.7f * shade, 1));
  }
}

}  // namespace

// Only for new shapes. Merged goes straight to Share, as its colours have been darkened already.
std::shared_ptr<const Mesh> Mesh::Make(MeshData data) {
  DarkenFoot(data);
  return Share(std::move(data));
}

std::shared_ptr<const Mesh> Mesh::Share(MeshData data) {
  // Weak references, so the list keeps no mesh alive. It is never deleted and so still exists
  // while other statics are destroyed.
  static auto& meshes = *new std::unordered_multimap<std::size_t, std::weak_ptr<const Mesh>>;
  static std::size_t tidyAt = 256;
  // Dead entries are swept out only once the list has doubled: with 300 left, the next sweep comes
  // at 600.
  if (meshes.size() >= tidyAt) {
    std::erase_if(meshes, [](const auto& entry) { return entry.second.expired(); });
    tidyAt = std::max<std::size_t>(256, meshes.size() * 2);
  }
  // Before hashing, because the stored meshes have had their vertices joined as well.
  ShareVertices(data);
  const std::size_t hash = HashOf(data);
  for (auto [entry, end] = meshes.equal_range(hash); entry != end; ++entry)
    if (auto mesh = entry->second.lock(); mesh && Equal(mesh->m_data, data)) return mesh;
  auto mesh = std::make_shared<const Mesh>(std::move(data));
  meshes.emplace(hash, mesh);
  return mesh;
}

// The bounds are read from m_data, which must therefore stay declared before m_bounds.
Mesh::Mesh(MeshData data) : m_data(std::move(data)), m_bounds(m_data.GetBounds()) {
  for (Vertex& vertex : m_data.vertices) {
    vertex.part = std::clamp(vertex.part, 0, kMaxParts - 1);
    m_partCount = std::max(m_partCount, vertex.part + 1);
  }
}

// Defined here, where MeshBuffers is a complete type, as deleting the buffers requires.
Mesh::~Mesh() = default;

MeshBuffers& Mesh::Buffers() const {
  if (!m_buffers) m_buffers = std::make_unique<MeshBuffers>();
  return *m_buffers;
}

// Makes a coarser mesh by drawing all vertices within a grid cell together to their average place.
// Sharp keeps separate corners for each side and rough colour; Smooth joins them and turns them
// white. Texture coordinates are lost either way.
std::shared_ptr<const Mesh> Mesh::Merged(float cell, Edges edges) const {
  std::map<std::array<int, 4>, uint32_t> cells;
  std::vector<Vec4> sums;                               // of the places in each cell, and how many there are
  std::map<std::array<uint32_t, 3>, uint32_t> corners;  // by cell, side and colour
  std::vector<uint32_t> cellOf, cornerOf;
  MeshData merged;
  for (const Vertex& vertex : m_data.vertices) {
    // Rounds to the nearest grid point: with cells of 0.1, a place at 0.26 belongs to 3. The part
    // is in the key too, so that parts which move separately are not joined.
    const glm::ivec3 at(glm::floor(vertex.at / cell + 0.5f));
    // A new cell gets the number sums.size(), which is how the next line knows that its sum is
    // still missing. Corners below work the same way.
    const uint32_t place = cells.try_emplace({at.x, at.y, at.z, vertex.part}, sums.size()).first->second;
    if (place == sums.size()) sums.emplace_back(0);
    sums[place] += Vec4(vertex.at, 1);

    // Keeps the upper half of each byte, so that nearly equal colours share a corner.
    constexpr uint32_t kAlike = 0xF0F0F0F0;
    const bool sharp = edges == Edges::Sharp;
    const std::array<uint32_t, 3> key{place, sharp ? SideOf(vertex.normal) : 0,
                                      sharp ? vertex.colour.Packed() & kAlike : 0};
    const uint32_t corner = corners.try_emplace(key, merged.vertices.size()).first->second;
    if (corner == merged.vertices.size())
      merged.vertices.push_back({kZero, kZero, sharp ? vertex.colour : Colours::White, Vec2(0), vertex.part});
    merged.vertices[corner].normal += vertex.normal;
    cellOf.push_back(place);
    cornerOf.push_back(corner);
  }
  // Needs a pass of its own, as the sums are complete only now. All corners of a cell land on the
  // same point, so no gaps open between sides.
  for (std::size_t i = 0; i < cellOf.size(); ++i)
    merged.vertices[cornerOf[i]].at = Vec3(sums[cellOf[i]]) / sums[cellOf[i]].w;
  for (Vertex& vertex : merged.vertices) vertex.normal = Normalized(vertex.normal);
  for (std::size_t i = 0; i + 2 < m_data.indices.size(); i += 3) {
    // A slot begins at the first kept triangle that came at or after its old start. This has to be
    // settled before the triangle is added.
    while (merged.slots.size() < m_data.slots.size() && m_data.slots[merged.slots.size()] <= i)
      merged.slots.push_back(static_cast<uint32_t>(merged.indices.size()));
    const uint32_t a = m_data.indices[i], b = m_data.indices[i + 1], c = m_data.indices[i + 2];
    // A triangle with two corners in one cell has shrunk to a line or a point.
    if (cellOf[a] != cellOf[b] && cellOf[b] != cellOf[c] && cellOf[c] != cellOf[a])
      merged.indices.insert(merged.indices.end(), {cornerOf[a], cornerOf[b], cornerOf[c]});
  }
  // Slots that began behind the last triangle become empty ones at the end, so slot numbers still
  // match.
  merged.slots.resize(m_data.slots.size(), static_cast<uint32_t>(merged.indices.size()));
  return Share(std::move(merged));
}

const Mesh& Mesh::WithoutDetails(float smallerThan) const {
  constexpr float kFinest = 0.01f;
  constexpr std::size_t kWorthIt = 60 * 3;
  if (smallerThan < kFinest || m_data.indices.size() < kWorthIt) return *this;
  // Each level doubles the cell, and rounding down keeps it from exceeding what was asked: 0.05
  // gives level 2, a cell of 0.04. Only a few versions are ever made, however the distance
  // changes.
  const auto level = static_cast<std::size_t>(std::min(std::log2(smallerThan / kFinest), 10.0f));
  if (m_coarse.size() <= level) m_coarse.resize(level + 1);
  auto& coarse = m_coarse[level];
  if (!coarse) {
    coarse = Merged(kFinest * std::exp2(static_cast<float>(level)), Edges::Sharp);
    // Not worth it: then it is this one, without a claim to it, as what holds itself would never go.
    if (coarse->m_data.indices.size() * 4 >= m_data.indices.size() * 3) coarse = {std::shared_ptr<const Mesh>(), this};
  }
  return *coarse;
}

const Mesh& Mesh::ForShadow() const {
  constexpr float kCell = 0.12f;  // about two pixels of the shadow map
  // The reference returned stays valid only while this mesh lives.
  if (!m_forShadow) m_forShadow = Merged(kCell, Edges::Smooth);
  return *m_forShadow;
}

const Mesh& Mesh::ForOutline() const {
  // The grid is fine enough to keep the shape. Smooth gives each place one normal even at hard
  // edges, so a hull pushed out along the normals does not tear open.
  if (!m_forOutline) m_forOutline = Merged(0.001f, Edges::Smooth);
  return *m_forOutline;
}

int Mesh::FirstIndex(int slot) const {
  return slot == 0 ? 0 : static_cast<int>(m_data.slots[static_cast<std::size_t>(slot) - 1]);
}

int Mesh::IndexCount(int slot) const {
  // The last slot runs to the end: with a start at 36 and 60 indices in all, slot 0 has 36 and
  // slot 1 has 24.
  const int end = slot + 1 < SlotCount() ? FirstIndex(slot + 1) : static_cast<int>(m_data.indices.size());
  return end - FirstIndex(slot);
}

// Turns two shares from 0 to 1 into an even spread over the surface, whatever the size of the
// triangles. An empty mesh gives a default vertex.
Vertex Mesh::OnSurface(float share, float share2) const {
  const auto& vertices = m_data.vertices;
  const auto& indices = m_data.indices;
  if (indices.empty()) return {};
  if (m_areas.empty()) {
    float sum = 0;
    for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
      const Vec3 a = vertices[indices[i]].at;
      // Twice the area, which does not matter, as only proportions count. Each entry is the sum up
      // to and including its triangle.
      sum += Length(cross(vertices[indices[i + 1]].at - a, vertices[indices[i + 2]].at - a));
      m_areas.push_back(sum);
    }
  }
  // The first share picks the triangle; what it leaves over picks the place in it.
  const float wanted = Clamp01(share) * m_areas.back();
  // A share of 1 finds nothing larger and would run past the end, hence the limit. With sums 2 and
  // 6, a share of 0.5 wants 3 and picks the second triangle.
  const auto triangle = std::min(static_cast<std::size_t>(std::ranges::upper_bound(m_areas, wanted) - m_areas.begin()),
                                 m_areas.size() - 1);
  const float before = triangle ? m_areas[triangle - 1] : 0;
  // In that example a quarter is left over and u becomes 0.5. Without the root, places would crowd
  // around corner a, where the triangle is narrow.
  const float u = std::sqrt(InverseLerp(before, m_areas[triangle], wanted));
  const float v = Clamp01(share2);
  const Vertex& a = vertices[indices[triangle * 3]];
  const Vertex& b = vertices[indices[triangle * 3 + 1]];
  const Vertex& c = vertices[indices[triangle * 3 + 2]];
  const auto blend = [u, v](const auto& x, const auto& y, const auto& z) {
    return x * (1 - u) + y * (u * (1 - v)) + z * (u * v);
  };
  // The part is a number that cannot be blended, so it comes from the first corner.
  return {blend(a.at, b.at, c.at), Normalized(blend(a.normal, b.normal, c.normal)),
          Colour(blend(Vec4(a.colour), Vec4(b.colour), Vec4(c.colour))), blend(a.uv, b.uv, c.uv), a.part};
}
