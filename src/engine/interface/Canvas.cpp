/*
 * Keeps canvases fitted to the screen or the camera. Each canvas enters itself in g_all, and hooks
 * into the loop and the drawing call Fit on them: before touches are handled, in the cameras' turn
 * and before drawing. Fit sets the size in reference units and then the place and scale; canvases
 * in the world, templates and those that lift an element of another canvas are left as they are.
 */
#include "engine/interface/Canvas.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/View.h"
#include "engine/interface/ModelView.h"
#include "engine/interface/Touch.h"
#include "engine/interface/drawing/CanvasDrawing.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"

namespace {

std::vector<Canvas*> g_all;

[[maybe_unused]] const bool g_joined = [] {
  const auto fitAll = [] {
    for (Canvas* canvas : g_all) canvas->Fit();
  };
  Loop::Join(Turn::Input, [fitAll] {
    fitAll();  // to a window whose size has changed
    Touches::Update();
  });
  // The view may have changed since the input turn, and camera canvases have to follow it.
  Loop::Join(Turn::Cameras, fitAll);
  Screen::DrawOverWorld([fitAll] {
    fitAll();
    ModelView::DrawAll();
    DrawCanvases();
  });
  return true;
}();

}  // namespace

Canvas::Canvas() {
  g_all.push_back(this);
  // Has to come before Fit, which looks for the canvas through this pointer.
  Rect::Of(*this).m_canvas = this;
  Fit();
}

Canvas::Canvas(const Canvas& other)
    : Component(other),
      m_mode(other.m_mode),
      m_order(other.m_order),
      m_reference(other.m_reference),
      m_planeDistance(other.m_planeDistance) {
  g_all.push_back(this);
  rect().m_canvas = this;
}

Canvas::~Canvas() {
  std::erase(g_all, this);
  rect().m_canvas = nullptr;
}

const std::vector<Canvas*>& Canvas::All() { return g_all; }

void Canvas::Build(const Settings& settings) {
  m_mode = settings.mode;
  m_order = settings.order;
  Fit();
}

const Canvas* Canvas::Of(const Object& element) {
  const Canvas* found = nullptr;
  // Goes on to the root instead of stopping at the first find, so the outermost canvas wins.
  for (const Object* above = &element; above; above = above->Parent())
    if (above->rect() && above->rect()->m_canvas) found = above->rect()->m_canvas;
  return found;
}

bool Canvas::IsPartOfAnother() const { return Of(object()) != this; }

Vec2 Canvas::ScreenSize() { return {Screen::Width(), Screen::Height()}; }

float Canvas::ScaleFactor() const {
  // The smaller scale lets the whole reference fit. A screen of 1600 by 1280 with a reference of
  // 720 by 1280 gives 2.22 and 1, so the scale is 1 and the canvas measures 1600 by 1280 units.
  const Vec2 scales = ScreenSize() / m_reference;
  return std::min(scales.x, scales.y);
}

void Canvas::SetMode(Mode mode) {
  m_mode = mode;
  Fit();
}

void Canvas::SetReference(Vec2 size) {
  m_reference = size;
  Fit();
}

void Canvas::SetPlaneDistance(float distance) {
  m_planeDistance = distance;
  Fit();
}

// Its copies may come to stand on another canvas.
bool Canvas::IsTemplate() const { return &object().Root() == &object().scene().Templates(); }

void Canvas::Fit() {
  if (m_mode == Mode::World || IsPartOfAnother() || IsTemplate()) return;
  const float scale = ScaleFactor();
  const Vec2 size = ScreenSize() / scale;
  rect().SetSize(size);
  Vec3 position{ScreenSize() * 0.5f, 0};
  Quat rotation = kNoRotation;
  float unit = scale;
  if (m_mode == Mode::Camera) {
    const View& view = View::Current();
    rotation = view.rotation;
    position = view.position + rotation * kForward * m_planeDistance;
    // The view is 2 * distance / projection[1][1] high at that distance. With a projection value
    // of 2, a distance of 1 and 1280 units, a unit is 1/1280 in the world.
    unit = 2 * m_planeDistance / (view.projection[1][1] * size.y);
  }
  // Fit runs several times a frame, so an unchanged place leaves the transform untouched.
  if (transform().Position() == position && transform().Rotation() == rotation && transform().LocalScale().x == unit)
    return;
  transform().Place(position, rotation);
  transform().SetLocalScale(unit);
}
