/*
 * Draws the world with OpenGL, from the lists that renderers fill each frame. Paint collects what
 * is visible or throws a shadow, uploads instances and poses, draws the shadow map from the sun,
 * and then the picture: solid things, sky, and what is see-through. PaintApart uses the same lists
 * and buffers for a picture of its own, with a fixed light, no shadows and a clear background.
 * Both rely on Upload to set the state of OpenGL, which the end of a picture leaves changed. What
 * belongs to the card is made anew whenever the screen's generation changes.
 */
#include "engine/graphics/WorldPainter.h"

#include "engine/graphics/InstancedDraw.h"
#include "engine/graphics/Renderers.h"
#include "engine/graphics/Screen.h"
#include "engine/graphics/Surroundings.h"
#include "engine/graphics/TextureSamples.h"
#include "engine/graphics/WorldShaders.h"
#include "engine/graphics/gpu/Gl.h"
#include "engine/graphics/gpu/MeshBuffers.h"
#include "engine/program/Loop.h"

#include <algorithm>
#include <array>
#include <bit>
#include <glm/gtc/matrix_transform.hpp>

namespace {

constexpr int kShadowPixels = 768;
// 52 metres on 768 pixels: a pixel of the shadow map is almost 7 cm wide.
constexpr float kShadowReach = 26;  // metres to each side of the middle of what has shadows
constexpr float kShadowDepth = 80;
constexpr float kOutlinedHeight = 960;  // of the picture that the widths of outlines are meant for

// Each kind of texture keeps its own unit, so that binding one for a surface doesn't push out the
// shadow map or the poses.
enum Unit { kTextureUnit, kShadowUnit, kPoseUnit };

// In the order of their bits: posed, textured, shaded.
const std::string kPixel = "PIXEL " + std::to_string(1.0f / kShadowPixels);
// PaintBatches computes the place in this list, so the order must not change. Only the shaded half
// gets the size of a shadow pixel.
Shader g_meshShaders[] = {{kMeshVertex, kMeshFragment},
                          {kMeshVertex, kMeshFragment, {"POSED"}},
                          {kMeshVertex, kMeshFragment, {"TEXTURED"}},
                          {kMeshVertex, kMeshFragment, {"TEXTURED", "POSED"}},
                          {kMeshVertex, kMeshFragment, {kPixel}},
                          {kMeshVertex, kMeshFragment, {kPixel, "POSED"}},
                          {kMeshVertex, kMeshFragment, {kPixel, "TEXTURED"}},
                          {kMeshVertex, kMeshFragment, {kPixel, "TEXTURED", "POSED"}}};
Shader g_shadowShaders[] = {{kMeshVertex, kShadowFragment, {"FLAT"}},
                            {kMeshVertex, kShadowFragment, {"FLAT", "POSED"}}};
Shader g_hullShaders[] = {{kMeshVertex, kHullFragment, {"FLAT", "HULL"}},
                          {kMeshVertex, kHullFragment, {"FLAT", "HULL", "POSED"}}};
Shader g_skyShader{kSkyVertex, kSkyFragment};
Shader g_looseShader{kLooseVertex, kLooseFragment};

// Starts at 1, so that a painter's 0 means that it has seen no scene yet.
int g_scenes = 1;
// Only there to run Join before the program's main part starts; its value is of no use.
[[maybe_unused]] const bool g_counts = (Loop::Join(Turn::SceneGone, [] { ++g_scenes; }), true);

// Around the ground in front of the eye, in whole pixels of the shadow map so that edges don't crawl as it moves.
Mat4 ShadowView(const View& view, Vec3 sunDirection) {
  // A sun straight above would be parallel to the usual upward direction and leave the turn
  // undefined, so another one is taken then.
  const Quat turn =
      LookRotation(sunDirection, std::abs(sunDirection.y) > 0.99f * Length(sunDirection) ? kForward : kUp);
  const Vec3 ahead = Normalized(Flat(view.rotation * kForward));
  // In the sun's own axes, where the pixels of the map lie along x and y. The middle is 19.5
  // metres ahead of the eye, as little of the map is needed behind it.
  const Vec3 centre = glm::conjugate(turn) * (view.position + ahead * (kShadowReach * 0.75f));
  const float pixel = 2 * kShadowReach / kShadowPixels;
  // At a pixel of 0.0677 metres, an x of 1 goes back to 14 whole pixels, 0.948. Depth needs no
  // such steps, as it doesn't move the edges.
  const Vec3 snapped(std::floor(centre.x / pixel) * pixel, std::floor(centre.y / pixel) * pixel, centre.z);
  return glm::orthoLH_NO(-kShadowReach, kShadowReach, -kShadowReach, kShadowReach, -kShadowDepth, kShadowDepth) *
         glm::translate(Mat4(1), -snapped) * glm::mat4_cast(glm::conjugate(turn));
}

// What stands beside the picture may throw its shadow into it.
bool SeesShadow(const View& view, const Bounds& bounds, Vec3 sunDirection) {
  constexpr float kLongest = 40;
  // The test of Frustum::Sees, with the box drawn out along the light by the longest shadow. Only
  // a light that goes inwards helps: a box 10 metres outside a plane is kept if the light goes
  // towards it at 0.5 per metre, as that makes 20.
  const Vec3 centre = bounds.Centre(), half = bounds.Extents(), reach = Normalized(sunDirection) * kLongest;
  return std::ranges::none_of(view.frustum.sides, [&](const Vec4& side) {
    const Vec3 inwards(side);
    return dot(inwards, centre) + dot(glm::abs(inwards), half) + std::max(dot(inwards, reach), 0.0f) + side.w < 0;
  });
}

}  // namespace

// Fills the list for one frame. The matrix of the shadow map comes first, as it decides here what
// is worth drawing into the map, and later steps read it again.
void WorldPainter::Collect(const View& view, const Surroundings& surroundings) {
  m_toShadow = ShadowView(view, surroundings.sunDirection);
  const Frustum shadowed(m_toShadow);
  m_list.Begin(view);
  for (const Renderer* renderer : Renderers::All()) {
    const Bounds bounds = renderer->WorldBounds();
    const bool shadow = surroundings.shadows && renderer->CastsShadow() && shadowed.Sees(bounds) &&
                        SeesShadow(view, bounds, surroundings.sunDirection);
    // Something that isn't visible itself is still drawn if its shadow may be.
    if (!renderer->Visible() && !shadow) continue;
    // What lies wholly outside the shadow map gets the shaders that don't read it.
    m_list.SetVisible(renderer->Visible(), shadow, surroundings.shadows && shadowed.Sees(bounds));
    renderer->Draw(m_list);
  }
  InstancedDraw::AddTo(m_list);
  AddKinds();
  m_list.Finish();
}

// A driver finishes its programs when something is first drawn with them, for each way of blending and each kind of
// texture: up to 50 ms, in which the picture stands still. So all that can occur is drawn in a scene's first frame,
// behind the eye.
void WorldPainter::AddKinds() {
  // A new screen has none of the old programs, so everything is due again. Paint calls Upload only
  // after this, so m_screen still holds the old generation here.
  if (m_screen != Screen::Generation()) m_scene = m_samples = 0;
  // Stores the current scene and compares the one before in one go: the rest runs once per scene.
  if (std::exchange(m_scene, g_scenes) == g_scenes) return;
  static const MeshRef mesh = Mesh::Make(Shapes::Quad());
  const std::array pose{Mat4(1)};
  const View& view = m_list.GetView();
  const Vec3 behind = view.position - view.rotation * kForward;
  // One unit behind the eye and a thousandth in size, so nothing of it gets into the picture.
  const Mat4 place = glm::scale(glm::translate(Mat4(1), behind), Vec3(0.001f));
  // Eight entries for each texture: solid or transparent, shaded or not, posed or not. Only those
  // without a texture also go into the shadow map, whose shaders make no difference between
  // textures.
  const auto add = [&](const Texture* texture) {
    Look look;
    look.texture = texture;
    for (const bool transparent : {false, true})
      for (const bool shaded : {false, true}) {
        look.transparent = transparent;
        m_list.SetVisible(true, !texture, shaded);
        m_list.Add(*mesh, 0, look, place);
        m_list.Add(*mesh, 0, look, place, pose);
      }
  };
  // Untextured looks and outlines are always the same ones, so once per screen is enough.
  if (m_samples == 0) {
    add(nullptr);
    m_list.AddOutline(*mesh, Colours::White, 1, place, {});
    m_list.AddOutline(*mesh, Colours::White, 1, place, pose);
  }
  // m_samples outlives the scene: a later one only goes through the kinds that have come up since.
  // All corners of the loose quad are at one point, so it covers nothing.
  for (const auto& samples = TextureSamples(); m_samples < samples.size(); ++m_samples) {
    add(&samples[m_samples]);
    std::ranges::fill(m_list.AddQuads(&samples[m_samples], 1, behind), LooseVertex{behind, {}, 0});
  }
}

// Brings the collected list to the card and sets the state that all painting starts from. On a new
// screen, it first makes the buffers, the textures and the shadow map; the old ids went with the
// old screen.
void WorldPainter::Upload() {
  if (m_screen != Screen::Generation()) {
    m_screen = Screen::Generation();
    glGenBuffers(1, &m_instances);
    glGenTextures(1, &m_poses);
    glActiveTexture(GL_TEXTURE0 + kPoseUnit);
    glBindTexture(GL_TEXTURE_2D, m_poses);
    // The default filter asks for smaller levels, which this texture doesn't have. Poses are
    // numbers, not to be blended either.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glGenTextures(1, &m_shadowMap);
    glActiveTexture(GL_TEXTURE0 + kShadowUnit);
    glBindTexture(GL_TEXTURE_2D, m_shadowMap);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, kShadowPixels, kShadowPixels);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    // Reading the map now gives the result of comparing depths instead of a depth. With the linear
    // filter, neighbouring results are blended, which softens the edges.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glGenFramebuffers(1, &m_shadowTarget);
    glBindFramebuffer(GL_FRAMEBUFFER, m_shadowTarget);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, m_shadowMap, 0);
  }
  // The sky is drawn like a mesh, so there is room for one instance in an empty world, too.
  const auto& instances = m_list.Instances();
  glBindBuffer(GL_ARRAY_BUFFER, m_instances);
  // Asking for new storage without data lets the driver keep the old one for draws still under
  // way, instead of waiting for them.
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>((instances.size() + 1) * sizeof(instances[0])), nullptr,
               GL_STREAM_DRAW);
  glBufferSubData(GL_ARRAY_BUFFER, 0, static_cast<GLsizeiptr>(instances.size() * sizeof(instances[0])),
                  instances.data());
  glActiveTexture(GL_TEXTURE0 + kPoseUnit);
  glBindTexture(GL_TEXTURE_2D, m_poses);
  // Always a power of two: for other heights, a driver may need other programs.
  const auto rows = static_cast<unsigned>(m_list.Poses().size()) / DrawList::kPoseWidth;
  // Without any poses, this still makes one row, as the next power of two from 0 is 1; 5 rows get
  // room for 8. Only the filled ones are written below.
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA32F, DrawList::kPoseWidth, static_cast<int>(std::bit_ceil(rows)), 0,
               GL_RGBA, GL_FLOAT, nullptr);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, DrawList::kPoseWidth, static_cast<int>(rows), GL_RGBA, GL_FLOAT,
                  m_list.Poses().data());
  glActiveTexture(GL_TEXTURE0 + kShadowUnit);  // others have their own
  glBindTexture(GL_TEXTURE_2D, m_shadowMap);

  // The picture before ended with blending on, and with culling and the depth test off. Depth must
  // be writable before the shadow map is cleared, too, as clearing obeys the mask.
  glDisable(GL_BLEND);
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  glDepthMask(GL_TRUE);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);  // x right, y up, z away from the eye: outlines run the other way round
}

void WorldPainter::PaintShadows() {
  glBindFramebuffer(GL_FRAMEBUFFER, m_shadowTarget);
  // Clearing ignores the viewport, so the border set aside below is reset as well. The scissor
  // would limit it, which is why PaintSeeThrough turns that off.
  glClear(GL_DEPTH_BUFFER_BIT);
  // The outermost pixels stay empty: what lies beyond the map reads them and is lit.
  glViewport(1, 1, kShadowPixels - 2, kShadowPixels - 2);
  glEnable(GL_POLYGON_OFFSET_FILL);
  // Moves the stored depths a little away from the sun. Otherwise, lit surfaces would be speckled
  // with their own shadow, as the map is coarser than the picture.
  glPolygonOffset(1.5f, 2);
  for (Shader& shader : g_shadowShaders) {
    shader.Use();
    // Programs keep their values, so the loop over the batches only has to switch between them.
    shader.Set("u_toClip", m_toShadow);
    shader.Set("u_poses", kPoseUnit);
  }
  for (const DrawList::Batch& batch : m_list.Shadows()) {
    g_shadowShaders[batch.posed].Use();
    PaintInstances(batch);
  }
  glDisable(GL_POLYGON_OFFSET_FILL);
}

void WorldPainter::Use(Shader& shader, const Surroundings& surroundings) {
  const View& view = m_list.GetView();
  // Matches the viewport of PaintShadows, which leaves out one pixel on each side: -1 to 1 becomes
  // 1/768 to 767/768. Depth goes from 0 to 1 in full.
  constexpr float kInner = 0.5f * (kShadowPixels - 2) / kShadowPixels;
  const Mat4 toTexture = glm::translate(Mat4(1), Vec3(0.5f)) * glm::scale(Mat4(1), Vec3(kInner, kInner, 0.5f));
  shader.Use();
  shader.Set("u_toClip", view.toClip);
  shader.Set("u_toShadow", toTexture * m_toShadow);
  shader.Set("u_eye", view.position);
  // Turned round, as the surroundings hold the way that the light goes.
  shader.Set("u_toSun", -Normalized(surroundings.sunDirection));
  shader.Set("u_sun", Vec3(surroundings.sun));
  shader.Set("u_shade", Vec3(surroundings.shade));
  shader.Set("u_bounce", Vec3(surroundings.bounce));
  shader.Set("u_fog", Vec4(Vec3(surroundings.fog), surroundings.fogDensity));
  shader.Set("u_texture", kTextureUnit);
  shader.Set("u_shadowMap", kShadowUnit);
  shader.Set("u_poses", kPoseUnit);
}

// Keeps the order of the list, which see-through things depend on. Batches without a mesh are
// loose quads and have their own way of drawing.
void WorldPainter::PaintBatches(const std::vector<DrawList::Batch>& batches) {
  // Without a graphics card, one thread works on corners and the others on pixels: they start when they are told to.
  constexpr int64_t kTrianglesAtOnce = 15000;
  int64_t triangles = 0;
  for (const DrawList::Batch& batch : batches) {
    if (!batch.mesh) {
      PaintLoose(batch);
      continue;
    }
    // The place in g_meshShaders: posed and shaded, but without a texture, is 1 + 4 = 5.
    const int kind = batch.posed + 2 * (batch.texture != nullptr) + 4 * batch.shaded;
    (batch.hull ? g_hullShaders[batch.posed] : g_meshShaders[kind]).Use();
    if (batch.texture) batch.texture->Bind(kTextureUnit);
    PaintInstances(batch);
    // In 64 bits, as many instances of a large mesh make a large product.
    triangles += int64_t{batch.count} * batch.mesh->IndexCount(batch.slot) / 3;
    if (!Screen::IsSoftware() || triangles < kTrianglesAtOnce) continue;
    // Hands over what has gathered so far, so that the pixels are begun while further corners are
    // worked out.
    glFlush();
    triangles = 0;
  }
}

void WorldPainter::PaintInstances(const DrawList::Batch& batch) {
  // An outline shows the inner side of its hull, so that the object itself covers all but the rim.
  // Mirroring turns the corners the other way round, and for a mirrored hull the two cancel out.
  // The usual side is set again, as other batches count on it.
  const bool fromWithin = batch.hull != batch.mirrored;
  if (fromWithin) glCullFace(GL_FRONT);
  batch.mesh->Buffers().Draw(*batch.mesh, batch.slot, m_instances, batch.first, batch.count);
  if (fromWithin) glCullFace(GL_BACK);
}

void WorldPainter::PaintLoose(const DrawList::Batch& batch) {
  g_looseShader.Use();
  // Plain white changes no colour, so quads without a texture need no shader of their own.
  const Texture& texture = batch.texture ? *batch.texture : *Textures::White();
  texture.Bind(kTextureUnit);
  g_looseShader.Set("u_multiplied", texture.IsMultiplied() ? 1.0f : 0.0f);
  // Quads show from both sides. They are hidden by what is in front of them, but write no depth,
  // so they don't cut into each other. Both settings are put back for the meshes that may follow.
  glDisable(GL_CULL_FACE);
  glDepthMask(GL_FALSE);
  m_loose.DrawQuads(batch.first, batch.count);
  glDepthMask(GL_TRUE);
  glEnable(GL_CULL_FACE);
}

void WorldPainter::PaintSky(const View& view, const Surroundings& surroundings) {
  static const MeshRef dome = Mesh::Make([] {
    std::vector<Vec2> profile;  // seen from inside: from the top to the bottom
    // Closest together around the horizon, at 0.
    for (const float degrees : {90, 60, 40, 28, 20, 13, 7, 3, 0, -4, -14, -90})
      profile.emplace_back(std::cos(degrees * kRadians), std::sin(degrees * kRadians));
    // The cosine of 90 degrees isn't quite 0 in floating point, which would leave a tiny hole at
    // each pole.
    profile.front().x = profile.back().x = 0;
    return Shapes::Lathe(profile, 24);
  }());
  static const TextureRef clouds = Textures::Clouds();
  const Sky& sky = surroundings.sky;
  const Vec3 tint(sky.tint);
  // Without the movement of the eye, the dome stays around it and is never reached.
  Mat4 turnOnly = view.toView;
  turnOnly[3] = {0, 0, 0, 1};
  g_skyShader.Use();
  g_skyShader.Set("u_toClip", view.projection * turnOnly);
  g_skyShader.Set("u_top", Vec3(sky.top) * tint);
  g_skyShader.Set("u_horizon", Vec3(sky.horizon) * tint);
  g_skyShader.Set("u_bottom", Vec3(sky.bottom) * tint);
  g_skyShader.Set("u_clouds", Vec4(tint, sky.clouds));
  g_skyShader.Set("u_texture", kTextureUnit);
  clouds->Bind(kTextureUnit);
  // Takes the first instance only because a mesh needs one: this is what the spare room in Upload
  // is for.
  dome->Buffers().Draw(*dome, 0, m_instances, 0, 1);
}

// Shadows come before Begin, which switches from the map to the target. The sky follows the solid
// things, so that it is only painted where they leave room, and what is see-through comes last, as
// it blends with all that is behind it.
void WorldPainter::Paint(int width, int height, unsigned target) {
  const View& view = View::Current();
  const Surroundings& surroundings = Surroundings::Current();
  Collect(view, surroundings);
  Upload();
  PaintShadows();
  Begin(surroundings, width, height, target);
  PaintBatches(m_list.Solid());
  PaintSky(view, surroundings);
  PaintSeeThrough();
}

// Draws what the given view sees, without shadows or sky, into a target that is left clear where
// nothing stands. It fills the same list as Paint, so the two can't be interleaved.
void WorldPainter::PaintApart(const View& view, int width, int height, unsigned target) {
  static const Surroundings day{.sunDirection = {0.45f, -0.8f, -0.75f}, .fogDensity = 0};  // shines on what looks at +z
  m_toShadow = Mat4(0);  // all of it is lit
  m_list.Begin(view);
  m_list.SetVisible(true, false);
  for (const Renderer* renderer : Renderers::All())
    if (view.Sees(renderer->WorldBounds())) renderer->Draw(m_list);
  m_list.Finish();
  // Has to be asked before Upload, which takes on the new generation.
  const bool isNew = m_screen != Screen::Generation();
  Upload();
  if (isNew) glGenRenderbuffers(1, &m_depth);
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glBindRenderbuffer(GL_RENDERBUFFER, m_depth);
  // New storage only for a new screen or another size; otherwise the last one is used again.
  if (isNew || m_depthWidth != width || m_depthHeight != height)
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT16, m_depthWidth = width, m_depthHeight = height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, m_depth);
  glClearColor(0, 0, 0, 0);
  // There is no sky to cover the background, so the colour is cleared, to an alpha of 0. Begin
  // takes care of the depth.
  glClear(GL_COLOR_BUFFER_BIT);
  Begin(day, width, height, target);
  PaintBatches(m_list.Solid());
  PaintSeeThrough();
}

void WorldPainter::Begin(const Surroundings& surroundings, int width, int height, unsigned target) {
  const View& view = m_list.GetView();
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glViewport(0, 0, width, height);
  // OpenGL counts rows from the bottom, like covered: 0.25 of 1080 rows leaves out the lowest 270.
  // Only drawing and clearing are cut off there; the viewport stays whole, so nothing is squeezed.
  const int covered = static_cast<int>(surroundings.covered * static_cast<float>(height));
  glScissor(0, covered, width, height - covered);
  glEnable(GL_SCISSOR_TEST);
  glClear(GL_DEPTH_BUFFER_BIT);
  for (Shader& shader : g_meshShaders) Use(shader, surroundings);
  for (Shader& shader : g_hullShaders) {
    shader.Use();
    shader.Set("u_toClip", view.toClip);
    shader.Set("u_poses", kPoseUnit);
    // The height of a pixel at a distance of 1, in a picture of 960 rows: about 0.0012 at 60
    // degrees. As the real height doesn't count, outlines keep their share of the picture at any
    // size.
    shader.Set("u_pixel", 2 / (view.projection[1][1] * kOutlinedHeight));
  }
  g_looseShader.Use();
  g_looseShader.Set("u_toClip", view.toClip);
  g_looseShader.Set("u_texture", kTextureUnit);
}

void WorldPainter::PaintSeeThrough() {
  glEnable(GL_BLEND);
  // Expects colours that are multiplied by their alpha already. So one setting serves for glass
  // and for light that only adds, with an alpha of 0.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  // Must be filled before PaintBatches, which draws ranges of it between the meshes.
  if (!m_list.LooseVertices().empty()) m_loose.Fill(m_list.LooseVertices());
  PaintBatches(m_list.SeeThrough());
  // Left like this for whatever is drawn over the world; Upload sets culling and depth again. The
  // scissor has to go, or it would also cut the next clearing of the shadow map.
  glDisable(GL_CULL_FACE);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_SCISSOR_TEST);
}
