/*
 * Renders small scenes into textures and shows them as interface elements. Build puts a stage far
 * away from the world, and turning a view on or off enters it in g_shown or takes it out. DrawAll
 * lets the views listed there render their stages through one shared framebuffer, and Paint later
 * puts the finished texture on the canvas.
 */
#include "engine/interface/ModelView.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/WorldPainter.h"
#include "engine/graphics/gpu/Gl.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/drawing/Painter.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr float kFieldOfView = 25;
constexpr int kStages = 64;
constexpr float kApart = 50;              // metres between two stages
constexpr Vec3 kFarFromAll{0, -3000, 0};  // no camera of the world sees so far

std::vector<ModelView*> g_shown;

}  // namespace

// Leaves no dangling pointer in g_shown; if the view is already out, this does nothing.
ModelView::~ModelView() { std::erase(g_shown, this); }

void ModelView::Build(const Settings& settings) {
  static int stages = 0;
  rect().Hang(settings.at, settings.size);
  m_height = settings.height;
  m_fromAbove = settings.fromAbove;
  m_stage = AddObject("Stage");
  m_stage->SetActive(false);
  // Without a parent the stage no longer follows the view, so TurnedOn, TurnedOff and Destroyed
  // pass on what happens to it.
  m_stage->SetParent(nullptr, Keep::LocalPlace);
  m_stage->transform().Place(kFarFromAll + kRight * (kApart * static_cast<float>(stages++ % kStages)), kNoRotation);
  m_stage->transform().SetLocalScale(1);
}

void ModelView::TurnedOn() {
  g_shown.push_back(this);
  if (m_stage) m_stage->SetActive(true);
}

void ModelView::TurnedOff() {
  std::erase(g_shown, this);
  if (m_stage) m_stage->SetActive(false);
}

// Draw changes the framebuffer and the viewport, so both are put back once at the end. Nothing in
// Draw may turn a view on or off, as the loop walks g_shown itself.
void ModelView::DrawAll() {
  if (g_shown.empty()) return;
  int target = 0, viewport[4];
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &target);
  glGetIntegerv(GL_VIEWPORT, viewport);
  for (ModelView* view : g_shown) view->Draw();
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<unsigned>(target));
  glViewport(viewport[0], viewport[1], viewport[2], viewport[3]);
}

void ModelView::Draw() {
  static WorldPainter& painter = *new WorldPainter;  // the screen is closed before statics end
  static unsigned target = 0;
  static int opening = 0;
  const float pixels = Canvas::Of(object())->ScaleFactor() * (Screen::IsSmooth() ? 2.0f : 1.0f);
  // At least one pixel each way, as the aspect below divides by the height.
  const Vec2 size = max(round(rect().Size() * pixels), Vec2(1));
  const int width = ToInt(size.x), height = ToInt(size.y);
  if (!m_texture || m_texture->Width() != width || m_texture->Height() != height)
    m_texture = std::make_shared<Texture>(
        Picture(width, height),
        Texture::Settings{.edge = Texture::Edge::Clamp, .miniatures = false, .multiplied = true});

  m_texture->Bind();  // the card has it now, and draws into its own copy
  int texture = 0;
  glGetIntegerv(GL_TEXTURE_BINDING_2D, &texture);
  // A texture must not be bound for reading while it is being drawn into.
  glBindTexture(GL_TEXTURE_2D, 0);
  // exchange stores the new generation and returns the old one, so a framebuffer is made once per
  // change.
  if (std::exchange(opening, Screen::Generation()) != Screen::Generation()) glGenFramebuffers(1, &target);
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, static_cast<unsigned>(texture), 0);

  // From here m_height just fills the view: a height of 2 gives 1 / tan(12.5°), about 4.5 metres.
  const float distance = m_height / 2 / std::tan(kFieldOfView / 2 * kRadians);
  const Vec3 middle = m_stage->transform().ToWorld({0, m_height / 2, 0});
  const Vec3 towards = Euler(m_fromAbove, 180, 0) * kForward;
  painter.PaintApart(View({.position = middle - towards * distance,
                           .rotation = LookRotation(towards, kUp),
                           .fieldOfView = kFieldOfView,
                           .aspect = size.x / size.y,
                           .farthest = distance + kApart / 2}),
                     width, height, target);
}

// What the card has drawn begins with its lowest row.
void ModelView::Paint(Painter& painter) {
  // There is no texture until the first Draw.
  if (!m_texture) return;
  const Vec2 size(m_texture->Width(), m_texture->Height());
  painter.Quad(rect().Min(), rect().Max(), {{0, size.y}, {size.x, -size.y}}, GetColour());
}
