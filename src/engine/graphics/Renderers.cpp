/*
 * Lists the renderers that are on, each knowing its own place, so that joining and leaving need no
 * search. UpdateVisible first notes every change of visibility and only then reports them, because
 * a listener may change g_all.
 */
#include "engine/graphics/Renderers.h"

#include "engine/graphics/View.h"
#include "engine/objects/Object.h"

namespace {

std::vector<Renderer*> g_all;
std::vector<std::pair<Ref<Renderer>, bool>> g_changed;

}  // namespace

void Renderers::Add(Renderer& renderer) {
  renderer.m_place = static_cast<int>(g_all.size());
  g_all.push_back(&renderer);
}

void Renderers::Remove(Renderer& renderer) {
  // The last one moves into the gap, so the order isn't kept. Removing the last one itself works
  // too, as its place is reset only afterwards.
  g_all.back()->m_place = renderer.m_place;
  g_all[static_cast<std::size_t>(renderer.m_place)] = g_all.back();
  g_all.pop_back();
  renderer.m_place = -1;
  renderer.m_visible = false;
}

const std::vector<Renderer*>& Renderers::All() { return g_all; }

void Renderers::UpdateVisible() {
  const View& view = View::Current();
  g_changed.clear();
  for (Renderer* renderer : g_all) {
    const bool visible = view.Sees(renderer->WorldBounds());
    if (visible == renderer->m_visible) continue;
    renderer->m_visible = visible;
    g_changed.emplace_back(*renderer, visible);
  }
  // Whoever hears of it may switch and destroy renderers.
  for (const auto& [renderer, visible] : g_changed)
    if (renderer) Lifecycle::Visibility(renderer->object(), visible);
}
