#include "engine/interface/drawing/CanvasDrawing.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/View.h"
#include "engine/graphics/gpu/Gl.h"
#include "engine/graphics/gpu/Shader.h"
#include "engine/graphics/gpu/VertexStream.h"
#include "engine/interface/drawing/Painter.h"
#include "engine/interface/drawing/Walk.h"

#include <unordered_map>

namespace {

// A graphic as it was last painted, and where its quads end among those of its canvas.
struct Painted {
  const Graphic* graphic;
  uint64_t object;
  uint32_t version, place;
  Vec2 size;
  float alpha;
  Clipping clip;
  const Texture* texture;
  std::size_t end;
  bool incomplete;  // some of its pictures are still missing

  bool Matches(const Shown& shown) const {
    const Graphic& now = *shown.graphic;
    return !incomplete && graphic == &now && object == now.object().Id() && version == now.Version() &&
           place == now.transform().Version() && size == now.rect().Size() && alpha == shown.alpha &&
           clip == shown.clip && texture == now.OwnTexture() && !now.Restless();
  }
};

// What one canvas shows, in its own units or, for an overlay canvas, in screen pixels. It stays from frame to frame:
// only what comes after the first change is painted anew.
class CanvasPicture {
 public:
  // True if anything has changed. `pixels` is how many the screen has for a unit of the canvas.
  bool Update(const Canvas& canvas, float pixels) {
    const Walk walk(canvas);
    m_onScreen = Canvas::Of(canvas.object())->GetMode() == Canvas::Mode::Overlay;
    const float units = m_onScreen ? pixels : 1;
    const bool anew = pixels != m_pixels || m_sheet != Sheet::Generation();
    m_pixels = pixels;
    m_sheet = Sheet::Generation();
    std::size_t same = 0;
    const auto& all = walk.All();
    while (!anew && same < all.size() && same < m_painted.size() && m_painted[same].Matches(all[same])) ++same;
    if (same == all.size() && same == m_painted.size()) return false;
    m_painted.resize(same);
    quads.resize(same ? m_painted.back().end : 0);
    for (std::size_t i = same; i < all.size(); ++i) {
      const int missing = Sheet::MissingCount();
      Paint(all[i], walk.ToCanvas() * all[i].graphic->transform().Matrix(), units);
      const Graphic& graphic = *all[i].graphic;
      m_painted.push_back({&graphic, graphic.object().Id(), graphic.Version(), graphic.transform().Version(),
                           graphic.rect().Size(), all[i].alpha, all[i].clip, graphic.OwnTexture(), quads.size(),
                           Sheet::MissingCount() != missing});
    }
    return true;
  }

  // Calls use(texture, first, end) for each run of quads that has one texture.
  template <class Use>
  void ForEachRun(const Use& use) const {
    std::size_t first = 0;
    for (std::size_t i = 0; i < m_painted.size(); ++i) {
      const Painted& painted = m_painted[i];
      if (i + 1 < m_painted.size() && m_painted[i + 1].texture == painted.texture) continue;
      if (painted.end > first) use(painted.texture, first, painted.end);
      first = painted.end;
    }
  }

  std::vector<PaintedCorner> quads;
  int lastFrame = 0;

 private:
  void Paint(const Shown& shown, const Mat4& place, float units) {
    if (shown.alpha <= 0 || shown.graphic->Alpha() <= 0) return;
    const float scale = Length(Vec3(place[0])) / units;
    if (scale < 1e-4f) return;
    const std::size_t first = quads.size();
    // Something that grows and shrinks keeps its letters until they'd look blurred.
    const float sharpness = scale <= 1.3f ? 1 : std::exp2(std::ceil(std::log2(scale) * 2 - 0.2f) / 2);
    m_graphic.clear();
    Painter painter(m_graphic, m_pixels * sharpness);
    if (!m_onScreen)
      painter.StandsInWorld();
    else if (scale > 0.999f && scale < 1.001f)
      painter.StandsAt(Vec2(place[3]));
    shown.graphic->Paint(painter);
    for (const PaintedCorner& corner : m_graphic)
      quads.push_back({TransformPoint(place, corner.at), corner.from, Faded(corner.ink, shown.alpha)});
    if (shown.clip == Clipping{}) return;
    for (const auto& [inwards, distance] : {std::pair<Vec2, float>{{1, 0}, shown.clip.min.x},
                                            {{0, 1}, shown.clip.min.y},
                                            {{-1, 0}, -shown.clip.max.x},
                                            {{0, -1}, -shown.clip.max.y}})
      CutQuads(quads, first, inwards, distance);
  }

  std::vector<Painted> m_painted;
  std::vector<PaintedCorner> m_graphic;
  float m_pixels = 0;
  int m_sheet = 0;
  bool m_onScreen = false;
};

struct Run {
  const Texture* texture;
  std::size_t first, end;
};

// Canvases drawn together, with few calls.
class Layer {
 public:
  void Clear() {
    m_quads.clear();
    m_runs.clear();
  }

  void Add(const CanvasPicture& picture, const Mat4* toWorld) {
    const std::size_t before = m_quads.size();
    m_quads.insert(m_quads.end(), picture.quads.begin(), picture.quads.end());
    if (toWorld)
      for (std::size_t i = before; i < m_quads.size(); ++i) m_quads[i].at = TransformPoint(*toWorld, m_quads[i].at);
    picture.ForEachRun([&](const Texture* texture, std::size_t first, std::size_t end) {
      if (!m_runs.empty() && m_runs.back().texture == texture)
        m_runs.back().end = before + end;
      else
        m_runs.push_back({texture, before + first, before + end});
    });
  }

  void Fill() { m_stream.Fill(m_quads); }

  void Draw(const Mat4& toClip) {
    if (m_runs.empty()) return;
    static Shader shader(R"(
      layout(location = 0) in vec3 place;
      layout(location = 1) in vec2 from;
      layout(location = 2) in vec4 ink;
      uniform mat4 toClip;
      uniform vec2 pixel;
      out vec2 at;
      out vec4 colour;
      void main() {
        gl_Position = toClip * vec4(place, 1.0);
        at = from * pixel;
        colour = ink;
      })",
                         R"(
      uniform sampler2D picture;
      uniform bool multiplied;
      in vec2 at;
      in vec4 colour;
      out vec4 result;
      void main() {
        vec4 found = texture(picture, at);
        if (!multiplied) found.rgb *= found.a;
        result = found * colour;
      })");
    shader.Use();
    shader.Set("toClip", toClip);
    shader.Set("picture", 0);
    for (const Run& run : m_runs) {
      const Texture& texture = run.texture ? *run.texture : Sheet::GetTexture();
      texture.Bind();
      shader.Set("pixel", 1.0f / Vec2(texture.Width(), texture.Height()));
      shader.Set("multiplied", !run.texture || run.texture->IsMultiplied() ? 1 : 0);
      m_stream.DrawQuads(run.first, run.end - run.first);
    }
  }

 private:
  std::vector<PaintedCorner> m_quads;
  std::vector<Run> m_runs;
  VertexStream m_stream{{VertexPart::Float, 3}, {VertexPart::Float, 2}, {VertexPart::ShareOfByte, 4}};
};

constexpr float kFinest = 3;

struct Drawing {
  std::unordered_map<const Canvas*, CanvasPicture> pictures;
  std::vector<const Canvas*> overlay, before;
  std::vector<const Canvas*> inWorld;
  Layer world, screen;
  int frame = 0;
  int opening = 0;  // of the screen
  int sheet = 0;
  float finest = kFinest;  // pixels in a unit of a canvas in the world

  bool Update(const View& view);  // true if anything on the overlay canvases has changed
};

// Pixels that a unit of a canvas in the world has on the screen; in steps, so that walking past one doesn't paint it
// anew in every frame.
float PixelsInWorld(const Canvas& canvas, const View& view, float distance, float finest) {
  const float unit = canvas.transform().Scale().y;
  const float pixels = unit * view.projection[1][1] * Canvas::ScreenSize().y / 2 / std::max(distance, view.nearest);
  return std::exp2(std::ceil(std::log2(std::clamp(pixels, 0.2f, finest)) * 2) / 2);
}

bool Drawing::Update(const View& view) {
  ++frame;
  overlay.clear();
  inWorld.clear();
  bool changed = false;
  for (const Canvas* canvas : Walk::Canvases()) {
    const Canvas& root = *Canvas::Of(canvas->object());
    CanvasPicture& picture = pictures[canvas];
    picture.lastFrame = frame;
    if (root.GetMode() == Canvas::Mode::Overlay) {
      overlay.push_back(canvas);
      changed |= picture.Update(*canvas, root.ScaleFactor());
      continue;
    }
    const float distance = dot(root.Position() - view.position, view.rotation * kForward);
    if (distance < view.nearest || distance > view.farthest) continue;
    picture.Update(*canvas, PixelsInWorld(root, view, distance, finest));
    inWorld.push_back(canvas);
  }
  std::erase_if(pictures, [this](const auto& entry) { return entry.second.lastFrame != frame; });
  return changed;
}

}  // namespace

void DrawCanvases() {
  static Drawing& drawing = *new Drawing;  // the screen is closed before statics end
  const View& view = View::Current();
  int sheet = Sheet::Generation();
  if (drawing.sheet != sheet) drawing.finest = kFinest;  // another scene has it to itself
  bool changed = drawing.Update(view);
  for (int times = 0; sheet != Sheet::Generation() && times < 5; ++times) {
    if (times > 0) drawing.finest /= 1.4f;  // all of it together has no room: what stands in the world gets coarser
    sheet = Sheet::Generation();
    changed |= drawing.Update(view);  // it was full: what was painted first is void
  }
  drawing.sheet = Sheet::Generation();
  changed |= std::exchange(drawing.opening, Screen::Generation()) != Screen::Generation();

  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDisable(GL_CULL_FACE);

  if (!drawing.inWorld.empty()) {
    drawing.world.Clear();
    for (const Canvas* canvas : drawing.inWorld)
      drawing.world.Add(drawing.pictures[canvas], &Canvas::Of(canvas->object())->transform().Matrix());
    drawing.world.Fill();
    glEnable(GL_DEPTH_TEST);
    glDepthMask(GL_FALSE);
    drawing.world.Draw(view.toClip);
    glDisable(GL_DEPTH_TEST);
    glDepthMask(GL_TRUE);
  }

  if (changed || drawing.overlay != drawing.before) {
    drawing.screen.Clear();
    for (const Canvas* canvas : drawing.overlay) drawing.screen.Add(drawing.pictures[canvas], nullptr);
    drawing.screen.Fill();
    drawing.before = drawing.overlay;
  }
  const Vec2 size = Canvas::ScreenSize();
  Mat4 toClip{1};
  toClip[0][0] = 2 / size.x;
  toClip[1][1] = 2 / size.y;
  toClip[2][2] = 0;
  toClip[3] = {-1, -1, 0, 1};
  drawing.screen.Draw(toClip);
}
