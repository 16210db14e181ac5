/*
 * Holds how an object looks (a mesh, its materials and the values laid over them) and turns that
 * into one draw list entry for each slot of the mesh. Materials may be shared with other renderers
 * until OwnMaterial copies one. m_own marks the copies; it may be shorter than m_materials, and a
 * missing entry means shared.
 */
#include "engine/graphics/MeshRenderer.h"

#include "engine/graphics/DrawList.h"
#include "engine/objects/Object.h"

MeshRenderer& MeshRenderer::Show(MeshRef mesh, Colour colour) {
  m_mesh = std::move(mesh);
  // A colour that already shows isn't stored, so that a later change of material can still change
  // the colour.
  if (colour != GetColour()) SetColour(colour);
  return *this;
}

void MeshRenderer::CopyLook(const MeshRenderer& other) {
  m_mesh = other.m_mesh;
  SetMaterials(other.m_materials);
  m_values = other.m_values;
}

void MeshRenderer::SetMaterials(std::vector<MaterialRef> materials) {
  m_materials = std::move(materials);
  m_own.clear();
}

MeshRenderer& MeshRenderer::SetMaterial(MaterialRef material, int slot) {
  const auto index = static_cast<std::size_t>(slot);
  if (index >= m_materials.size()) m_materials.resize(index + 1, Material::Plain());
  m_materials[index] = std::move(material);
  if (index < m_own.size()) m_own[index] = false;
  return *this;
}

void MeshRenderer::FillMaterials(const MaterialRef& material) {
  std::ranges::fill(m_materials, material);
  m_own.clear();
}

Material& MeshRenderer::OwnMaterial(int slot) {
  const auto index = static_cast<std::size_t>(slot);
  if (index >= m_materials.size()) SetMaterial(Material::Plain(), slot);
  m_own.resize(m_materials.size());
  // Copied only once: later calls give the same material until a setter replaces it.
  if (!m_own[index]) m_materials[index] = std::make_shared<Material>(*m_materials[index]);
  m_own[index] = true;
  return *m_materials[index];
}

Colour MeshRenderer::GetColour() const {
  if (m_values.Has(Property::Colour)) return Colour(m_values.Vector(Property::Colour));
  return m_materials.empty() ? Colours::White : m_materials.front()->GetColour();
}

Bounds MeshRenderer::WorldBounds() const {
  return m_mesh ? m_mesh->GetBounds().Placed(transform().Matrix()) : Bounds();
}

void MeshRenderer::Draw(DrawList& list) const {
  if (!m_mesh || m_materials.empty()) return;
  const std::span<const Mat4> pose = Pose();
  for (int slot = 0; slot < m_mesh->SlotCount(); ++slot) {
    // With two materials and four slots, the slots take materials 0, 1, 1 and 1.
    const auto material = std::min(static_cast<std::size_t>(slot), m_materials.size() - 1);
    list.Add(*m_mesh, slot, Look(*m_materials[material], m_values), transform().Matrix(), pose);
  }
}
