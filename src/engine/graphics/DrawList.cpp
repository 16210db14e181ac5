/*
 * Collects what one frame draws and groups it into batches that share mesh, texture and state.
 * Begin empties the lists, the Add methods append items in any order, and Finish sorts them and
 * joins equal neighbours. Instances are stored in order of arrival first, then copied into
 * m_sorted in drawing order, so that each mesh batch covers one unbroken run there. Begin must
 * come first in a frame: it keeps the address of the view, from which distances are measured until
 * the list is done.
 */
#include "engine/graphics/DrawList.h"

#include "engine/graphics/Screen.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <tuple>

namespace {

constexpr float kInvisible = 1;  // pixels: smaller details are left out

// A texture that runs comes back to where it was after each whole length; keeping the offset short keeps it exact.
float Offset(float start, float scroll) { return static_cast<float>(std::fmod(start + scroll * Time::Now(), 1.0)); }

// What two items must agree on to share a batch, and also the order in which they are sorted.
// Pointers compare by address, which is enough to make equal ones neighbours.
auto Kind(const DrawList::Batch& batch) {
  return std::tuple(batch.posed, batch.shaded, batch.texture, batch.mesh, batch.slot, batch.hull, batch.mirrored);
}

// Scaling by (-1, 1, 1) gives -1 here; two flipped axes cancel out and give 1.
bool IsMirrored(const Mat4& matrix) { return dot(cross(Vec3(matrix[0]), Vec3(matrix[1])), Vec3(matrix[2])) < 0; }

}  // namespace

Look::Look(const Material& material) : transparent(material.transparent) {
  Apply(material);
  // Only after Apply, since a tiling among the values replaces the whole vector, offset included.
  if (material.scroll.x != 0) tiling.z = Offset(tiling.z, material.scroll.x);
  if (material.scroll.y != 0) tiling.w = Offset(tiling.w, material.scroll.y);
}

// Own values come last and win. An own colour also replaces the alpha that the material's fade has
// lowered; without one, both fades multiply.
Look::Look(const Material& material, const MaterialValues& own) : Look(material) { Apply(own); }

void Look::Apply(const MaterialValues& values) {
  float fade = 1;
  for (const MaterialValues::Value& value : values.All()) {
    switch (value.name.Hash()) {
      case Property::Colour.Hash():
        colour = value.vector;
        break;
      case Property::Texture.Hash():
        // Only a plain pointer: whoever holds the values must keep the texture until the frame is
        // drawn.
        texture = value.texture.get();
        break;
      case Property::Tiling.Hash():
        tiling = value.vector;
        break;
      case Property::Finish.Hash():
        finish = value.vector.x;
        break;
      case Property::Fade.Hash():
        fade = value.vector.x;
        break;
      case Property::Flash.Hash():
        flash = value.vector;
        break;
      case Property::Glow.Hash():
        glow = value.vector.x;
        break;
      case Property::Ring.Hash():
        ring = value.vector.x;
        break;
      default:
        break;
    }
  }
  // Applied after the loop, because a colour that comes later in the list would overwrite a faded
  // alpha.
  colour.a *= Clamp01(fade);
}

void DrawList::Begin(const View& view) {
  m_view = &view;
  for (auto* list : {&m_instances, &m_sorted}) list->clear();
  for (auto* list : {&m_solidItems, &m_shadowItems, &m_seeThroughItems}) list->clear();
  for (auto* list : {&m_solid, &m_shadows, &m_seeThrough}) list->clear();
  m_poses.clear();
  m_loose.clear();
}

// The third row of the view matrix times the point: depth along the view, not the straight
// distance. Larger counts as farther when sorting.
float DrawList::DistanceTo(Vec3 point) const {
  const Mat4& toView = m_view->toView;
  return toView[0][2] * point.x + toView[1][2] * point.y + toView[2][2] * point.z + toView[3][2];
}

uint32_t DrawList::AddInstance(const Look& look, const Mat4& matrix, std::span<const Mat4> pose) {
  const Mat4 rows = glm::transpose(matrix);
  // Only three rows are kept, so the matrix must have no perspective. The pose number is taken
  // before the pose is stored: with two poses present it is 2, the block added next.
  m_instances.push_back({{rows[0], rows[1], rows[2]},
                         look.tiling,
                         look.colour.Packed(),
                         look.flash.Packed(),
                         look.glow,
                         look.finish,
                         static_cast<float>(m_poses.size() / kPoseWidth)});
  if (!pose.empty()) {
    // Each pose takes the full width, however few parts it has; otherwise dividing by kPoseWidth
    // would no longer give its number.
    m_poses.resize(m_poses.size() + kPoseWidth);
    Vec4* part = &m_poses[m_poses.size() - kPoseWidth];
    for (const Mat4& moved : pose.first(std::min<std::size_t>(pose.size(), Mesh::kMaxParts))) {
      const Mat4 partRows = glm::transpose(moved);
      for (int row = 0; row < 3; ++row) *part++ = partRows[row];
    }
  }
  return static_cast<uint32_t>(m_instances.size() - 1);
}

const Mesh& DrawList::AsSeen(const Mesh& mesh, const Mat4& matrix) const {
  const float scale = std::max({Length(Vec3(matrix[0])), Length(Vec3(matrix[1])), Length(Vec3(matrix[2]))});
  const Bounds& bounds = mesh.GetBounds();
  // Measured to the near side of a sphere around the bounds. Inside it the distance is negative,
  // and WithoutDetails then returns the full mesh.
  const float distance =
      Length(TransformPoint(matrix, bounds.Centre()) - m_view->position) - Length(bounds.Extents()) * scale;
  // The size of a pixel at that distance: 50 away, with a projection factor of 1 and 1000 pixels
  // of height, it is 0.1. Dividing by a scale of 2 makes that 0.05 in the mesh's own units.
  const float pixel = 2 * distance / (m_view->projection[1][1] * static_cast<float>(Screen::Height()));
  return mesh.WithoutDetails(kInvisible * pixel / scale);
}

void DrawList::Add(const Mesh& mesh, int slot, const Look& look, const Mat4& matrix, std::span<const Mat4> pose) {
  if (look.colour.a <= 0) return;
  const bool solid = look.colour.a >= 1 && !look.transparent;
  // The view and the shadow share this one instance; only their batches differ.
  const Item item{{&mesh, look.texture, slot, !pose.empty(), m_shaded, false, IsMirrored(matrix), 0, 1,
                   DistanceTo(Vec3(matrix[3]))},
                  AddInstance(look, matrix, pose)};
  if (m_inView) {
    auto& items = solid ? m_solidItems : m_seeThroughItems;
    items.push_back(item);
    // Textured meshes stay whole, as merging vertices gives up their texture coordinates.
    if (!look.texture) items.back().as.mesh = &AsSeen(mesh, matrix);
  }
  if (!m_castsShadow || look.colour.a < 0.5f) return;
  m_shadowItems.push_back(item);
  // Without texture and shading, things that differ only in these fall into one shadow batch.
  m_shadowItems.back().as.texture = nullptr;
  m_shadowItems.back().as.shaded = false;
  m_shadowItems.back().as.mesh = &mesh.ForShadow();
}

void DrawList::AddOutline(const Mesh& mesh, Colour colour, float pixels, const Mat4& matrix,
                          std::span<const Mat4> pose) {
  Look look;
  look.colour = colour;
  // The instance has no field for the width of an outline, so it travels as glow.
  look.glow = pixels;
  m_solidItems.push_back({{&mesh.ForOutline(), nullptr, 0, !pose.empty(), false, true, IsMirrored(matrix), 0, 1,
                           DistanceTo(Vec3(matrix[3]))},
                          AddInstance(look, matrix, pose)});
}

std::span<LooseVertex> DrawList::AddQuads(const Texture* texture, int quads, Vec3 middle) {
  const auto first = m_loose.size(), count = static_cast<std::size_t>(quads) * 4;
  m_loose.resize(first + count);
  m_seeThroughItems.push_back({{nullptr, texture, 0, false, false, false, false, static_cast<uint32_t>(first),
                                static_cast<uint32_t>(count), DistanceTo(middle)},
                               0});
  // Points into m_loose, which may move when more quads are added: fill it before the next call.
  return {m_loose.data() + first, count};
}

void DrawList::Group(std::vector<Item>& items, std::vector<Batch>& batches) {
  for (const Item& item : items) {
    const auto place = static_cast<uint32_t>(m_sorted.size());
    if (item.as.mesh) m_sorted.push_back(m_instances[item.instance]);
    // Looks only at the last batch, so equal kinds must already be neighbours. Kinds A, A, B
    // become two batches, with counts 2 and 1.
    if (!batches.empty() && item.as.mesh && Kind(batches.back()) == Kind(item.as)) {
      ++batches.back().count;
      batches.back().distance = std::min(batches.back().distance, item.as.distance);
    } else {
      batches.push_back(item.as);
      if (item.as.mesh) batches.back().first = place;
    }
  }
}

void DrawList::Finish() {
  const auto byKind = [](const Item& a, const Item& b) { return Kind(a.as) < Kind(b.as); };
  std::ranges::sort(m_solidItems, byKind);
  std::ranges::sort(m_shadowItems, byKind);
  // Blending needs the farthest first, so here kinds are joined only where they happen to follow
  // each other.
  std::ranges::sort(m_seeThroughItems, std::greater{}, [](const Item& item) { return item.as.distance; });
  // All three append to m_sorted, so a second Finish without a Begin between would add everything
  // twice.
  Group(m_solidItems, m_solid);
  Group(m_shadowItems, m_shadows);
  Group(m_seeThroughItems, m_seeThrough);
  // What is near hides what is behind it before that costs anything.
  std::ranges::sort(m_solid, {}, &Batch::distance);
}
