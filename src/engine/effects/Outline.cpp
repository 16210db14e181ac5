/*
 * Draws the meshes of other renderers once more, as an outline, a coloured layer in front, or
 * both. It keeps only references to its targets, and takes their meshes, matrices and poses afresh
 * at each drawing.
 */
#include "engine/effects/Outline.h"

#include "engine/graphics/DrawList.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/objects/Object.h"

void Outline::SetTarget(const Object& object) {
  m_target.clear();
  for (MeshRenderer* renderer : object.FindAllBelow<MeshRenderer>(Search::All)) m_target.emplace_back(*renderer);
}

void Outline::SetTarget(std::vector<Ref<MeshRenderer>> renderers) { m_target = std::move(renderers); }

void Outline::TurnedOn() {
  Renderer::TurnedOn();
  // Targets chosen before it is turned on are kept; otherwise it takes the renderers found now,
  // and later ones aren't added.
  if (m_target.empty()) SetTarget(object());
}

Bounds Outline::WorldBounds() const {
  Bounds bounds;
  // A target may be gone or switched off by now, and then adds nothing.
  for (const auto& renderer : m_target)
    if (renderer && renderer->Running()) bounds.Add(renderer->WorldBounds());
  return bounds;
}

void Outline::Draw(DrawList& list) const {
  for (const auto& renderer : m_target) {
    if (!renderer || !renderer->Running() || !renderer->GetMesh()) continue;
    if (renderer->Values().Float(Property::Fade, 1) < 1) continue;  // all of it would show through
    const Mat4& matrix = renderer->transform().Matrix();
    const std::span<const Mat4> pose = renderer->Pose();
    if (m_colour.a > 0) list.AddOutline(*renderer->GetMesh(), m_colour, m_pixels, matrix, pose);
    // With no alpha the front layer is left out, and only the outline remains.
    if (m_front.a <= 0) continue;
    Look front;
    front.colour = m_front;
    front.flash = m_front.WithAlpha(1);
    for (int slot = 0; slot < renderer->GetMesh()->SlotCount(); ++slot)
      list.Add(*renderer->GetMesh(), slot, front, matrix, pose);
  }
}
