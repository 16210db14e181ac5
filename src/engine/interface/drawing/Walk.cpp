#include "engine/interface/drawing/Walk.h"

#include "engine/graphics/View.h"
#include "engine/interface/Group.h"

#include <glm/gtc/matrix_inverse.hpp>

namespace {

std::vector<Shown> g_shown;  // one walk at a time; its memory stays

// The lowest first: what stands in the world, the farthest before the nearest, then what is on the screen; then by
// order, and elements that were lifted above the rest of their canvas right after it.
struct Height {
  bool onScreen;
  float nearness;
  int order, lifted;
  auto operator<=>(const Height&) const = default;
};

Height HeightOf(const Canvas& canvas) {
  const Canvas& root = *Canvas::Of(canvas.object());
  const bool onScreen = root.GetMode() == Canvas::Mode::Overlay;
  const View& view = View::Current();
  const float nearness = onScreen ? 0 : -dot(root.Position() - view.position, view.rotation * kForward);
  int lifted = &root == &canvas ? std::numeric_limits<int>::min() : 0;
  for (const Object* at = &canvas.object(); at != &root.object(); at = at->Parent())
    if (const Canvas* above = at->Find<Canvas>()) lifted += above->Order();
  return {onScreen, nearness, root.Order(), lifted};
}

}  // namespace

const std::vector<Canvas*>& Walk::Canvases() {
  static std::vector<Canvas*> canvases;
  canvases.clear();
  for (Canvas* canvas : Canvas::All())
    if (canvas->Running() && Canvas::Of(canvas->object())->Running()) canvases.push_back(canvas);
  std::ranges::stable_sort(canvases, {}, [](const Canvas* canvas) { return HeightOf(*canvas); });
  return canvases;
}

Walk::Walk(const Canvas& canvas) : m_canvas(canvas), m_shown(g_shown) {
  m_shown.clear();
  const Canvas& root = canvas.IsPartOfAnother() ? *Canvas::Of(canvas.object()) : canvas;
  if (root.GetMode() != Canvas::Mode::Overlay) m_toCanvas = glm::affineInverse(root.transform().Matrix());
  Rules rules;
  for (const Object* above = canvas.object().Parent(); above; above = above->Parent())
    if (above->rect()) Apply(*above->rect(), rules);
  rules.clip = {};  // a lifted element leaves its scroll view
  Visit(canvas.object(), rules);
}

void Walk::Apply(const Rect& rect, Rules& rules) {
  if (!rect.m_group) return;
  rules.alpha *= rect.m_group->Alpha();
  rules.blocksPointers &= rect.m_group->BlocksPointers();
}

void Walk::Visit(const Object& object, Rules rules) {
  if (!object.ActiveSelf()) return;
  if (const Rect* rect = object.rect()) {
    if (rect->m_canvas && rect->m_canvas != &m_canvas && rect->m_canvas->Enabled()) return;  // walks on its own
    Apply(*rect, rules);
    if (rect->m_clips) {
      const Mat4 place = m_toCanvas * object.transform().Matrix();
      const Vec2 a{TransformPoint(place, Vec3(rect->Min(), 0))}, b{TransformPoint(place, Vec3(rect->Max(), 0))};
      rules.clip.min = max(rules.clip.min, min(a, b));
      rules.clip.max = min(rules.clip.max, max(a, b));
    }
    for (Graphic* graphic = rect->m_graphics; graphic; graphic = graphic->m_next)
      if (graphic->Enabled()) m_shown.push_back({graphic, rules.alpha, rules.blocksPointers, rules.clip});
  }
  for (int i = 0; i < object.ChildCount(); ++i) Visit(object.Child(i), rules);
}
