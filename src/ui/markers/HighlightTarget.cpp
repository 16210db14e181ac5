/*
 * Aims an Outline at an object or at a list of renderers, and switches it on. The outline is found
 * or added at first use, then kept.
 */
#include "ui/markers/HighlightTarget.h"

#include "engine/graphics/MeshRenderer.h"

Outline& HighlightTarget::Effect() {
  if (!highlightEffect) highlightEffect = object().GetOrAdd<Outline>();
  return *highlightEffect;
}

void HighlightTarget::SetTarget(const Transform& target) {
  Effect().SetTarget(target.object());
  Effect().Enable();
}

void HighlightTarget::SetTargetWithRenderers(std::vector<Ref<MeshRenderer>> renderers) {
  Effect().SetTarget(std::move(renderers));
  Effect().Enable();
}
