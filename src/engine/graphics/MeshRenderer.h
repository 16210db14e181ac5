#pragma once

#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Renderer.h"

#include <span>

// Shows a mesh where its object stands:
//
//   With<MeshRenderer>().Show(Shapes::Box({3, 0.5f, 3}), Colours::Red);
class MeshRenderer : public Renderer {
 public:
  MeshRenderer& Show(MeshRef mesh, Colour colour = Colours::White);
  MeshRenderer& Show(MeshData data, Colour colour = Colours::White) {
    return Show(Mesh::Make(std::move(data)), colour);
  }

  const MeshRef& GetMesh() const { return m_mesh; }
  void SetMesh(MeshRef mesh) { m_mesh = std::move(mesh); }
  void CopyLook(const MeshRenderer& other);  // its mesh, materials and values

  // --- Materials: one for each slot of the mesh; the last serves all slots after it ---

  const std::vector<MaterialRef>& Materials() const { return m_materials; }
  int SlotCount() const { return static_cast<int>(m_materials.size()); }
  void SetMaterials(std::vector<MaterialRef> materials);  // none: nothing is drawn
  MeshRenderer& SetMaterial(MaterialRef material, int slot = 0);
  void FillMaterials(const MaterialRef& material);  // every slot that there is
  // This renderer's private copy, made when first asked for.
  Material& OwnMaterial(int slot = 0);

  // --- Values of this renderer alone, over those of its materials ---

  MaterialValues& Values() { return m_values; }
  const MaterialValues& Values() const { return m_values; }
  void SetValues(const MaterialValues& values) { m_values = values; }
  void SetColour(Colour colour) { m_values.Set(Property::Colour, colour); }
  Colour GetColour() const;
  void SetFade(float fade) { m_values.Set(Property::Fade, fade); }

  // For bodies that move: where each part of the mesh has gone from its place in the mesh, in this object's space.
  // Empty: as the mesh was made.
  virtual std::span<const Mat4> Pose() const { return {}; }

  Bounds WorldBounds() const override;
  void Draw(DrawList& list) const override;
  bool CastsShadow() const override { return m_castsShadow; }
  void SetCastsShadow(bool casts) { m_castsShadow = casts; }

 private:
  MeshRef m_mesh;
  std::vector<MaterialRef> m_materials{Material::Plain()};
  // Which materials nobody else has. A copy of the renderer shares them, so there it starts empty.
  struct Own : std::vector<bool> {
    Own() = default;
    Own(const Own&) : std::vector<bool>() {}
  } m_own;
  MaterialValues m_values;
  bool m_castsShadow = true;
};
