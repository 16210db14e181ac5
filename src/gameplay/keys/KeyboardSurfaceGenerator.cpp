/*
 * Lays a flat keyboard over the level triangles of a mesh. GenerateByTag and GenerateByParents
 * choose the meshes, after clearing what was laid before. Generate measures one mesh and sizes the
 * box that LayKeyboard gives it.
 */
#include "gameplay/keys/KeyboardSurfaceGenerator.h"

#include "engine/program/Log.h"
#include "engine/scenes/Scene.h"

void KeyboardSurfaceGenerator::GenerateByTag() {
  Clear();
  const std::vector<Object*> surfaces = FindAllTagged(surfaceTag);
  if (surfaces.empty()) Log::Warning("nothing to lay keyboards on has the tag \"{}\"", surfaceTag.Name());
  for (const Object* surface : surfaces)
    if (const auto* shown = surface->Find<MeshRenderer>()) Generate(*shown, object());
}

void KeyboardSurfaceGenerator::GenerateByParents() {
  Clear();
  if (m_parents.empty()) Log::Warning("\"{}\" has nothing to lay keyboards on", object().Name());
  for (const auto& parent : m_parents)
    for (const MeshRenderer* surface : parent->FindAllBelow<MeshRenderer>()) {
      // Only the direct parent's name is looked at, and part of it is enough: with "Decoration"
      // set, "Decoration 2" is excluded too.
      const Object* above = surface->object().Parent();
      const bool isExcluded = above && above->Name().find(m_excludedParents) != std::string::npos;
      if (!isExcluded && !surface->HasTag(m_excludedTag)) Generate(*surface, *parent);
    }
}

// As the parent sees it, which may be turned.
BoxCollider* KeyboardSurfaceGenerator::Generate(const MeshRenderer& surface, Object& parent) {
  if (!surface.GetMesh()) return nullptr;
  const MeshData& mesh = surface.GetMesh()->Data();
  const Mat4 toParent = glm::inverse(parent.transform().Matrix()) * surface.transform().Matrix();
  Bounds flat;
  float height = 0;
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    Vec3 corners[3];
    for (std::size_t j = 0; j < 3; ++j) corners[j] = TransformPoint(toParent, mesh.vertices[mesh.indices[i + j]].at);
    // Within about 8 degrees of level in the parent's space; triangles facing down drop out too,
    // as their y is negative.
    if (Normalized(cross(corners[1] - corners[0], corners[2] - corners[0])).y < 0.99f) continue;
    for (const Vec3 corner : corners) flat.Add(corner);
    height = corners[0].y;
  }
  if (flat.Empty()) return nullptr;
  BoxCollider& box = LayKeyboard(parent);
  box.SetSize({flat.Size().x, box.Size().y, flat.Size().z});
  // Puts the underside of the box just above the surface: height 1, offset 0.01 and thickness 0.5
  // give a centre at 1.26.
  box.SetCentre({flat.Centre().x, height + heightOffset + box.Size().y / 2, flat.Centre().z});
  return &box;
}
