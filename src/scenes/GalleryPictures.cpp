/*
 * Fills three cabinets with samples of what the engine can draw. `AddPictureGallery` places them
 * side by side, and each of `AddShapes`, `AddSurfaces` and `AddEffects` makes its own `Cabinet`
 * and asks it for the next place per exhibit, so the order of the calls is the order on display.
 * `AddShape` puts a mesh on a turntable and returns its renderer, on which the surfaces are then
 * set. The small components keep the effects moving, mostly by working out their state from the
 * clock.
 */
#include "scenes/GalleryPictures.h"

#include "engine/effects/Billboard.h"
#include "engine/effects/GroundShadow.h"
#include "engine/effects/Line.h"
#include "engine/effects/Outline.h"
#include "engine/effects/Particles.h"
#include "engine/effects/SpriteRenderer.h"
#include "engine/effects/Trail.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/time/Time.h"
#include "scenes/Cabinet.h"

namespace {

// Turns on the spot, so that every side is seen.
class Turntable : public Component {
 protected:
  // Scaled by the frame time, so the speed does not hang on the frame rate: 40 degrees a second is
  // a full turn in 9 seconds.
  void Frame() override { transform().TurnLocal(kUp, 40 * Time::Delta()); }
};

// The tilt goes to the renderer and the turning to its parent, so a tilted shape still turns about
// the upright axis. The renderer is returned, not the table, so that callers can change its
// surface.
MeshRenderer& AddShape(Cabinet& cabinet, const char* name, const MeshData& shape, Colour colour, Vec3 tilt = kZero) {
  const Vec3 at = cabinet.Next();
  // Half of its height of 0.12 above the floor, so the plate stands on it.
  Add<MeshRenderer>("Plate", {.at = at + kUp * 0.06f}).Show(Shapes::Cylinder(0.65f, 0.12f), Colours::Cloud);
  auto& table = Add<Turntable>(name, {.at = at + kUp * 0.95f});
  const Inside inside(table);
  auto& renderer = Add<MeshRenderer>(name, {.turn = tilt});
  renderer.Show(shape, colour);
  return renderer;
}

void AddShapes(Vec3 at) {
  Cabinet cabinet(at);
  AddShape(cabinet, "Box", Shapes::Box(Vec3(0.9f), 0.1f), Colours::Red);
  AddShape(cabinet, "Sphere", Shapes::Sphere(0.55f), Colours::Orange);
  AddShape(cabinet, "Capsule", Shapes::Capsule(0.35f, 1.3f), Colours::Yellow);
  AddShape(cabinet, "Cylinder", Shapes::Cylinder(0.45f, 0.9f), Colours::Lime);
  AddShape(cabinet, "Cone", Shapes::Cone(0.5f, 1.1f), Colours::Green);
  AddShape(cabinet, "Torus", Shapes::Torus(0.55f, 0.28f), Colours::Mint, {60, 0, 0});
  AddShape(cabinet, "Wedge", Shapes::Wedge({0.9f, 0.7f, 1}), Colours::Teal);
  AddShape(cabinet, "Star", Shapes::Star(0.6f, 0.25f), Colours::Gold);
  AddShape(cabinet, "Heart", Shapes::Heart(1.1f, 0.35f), Colours::Pink);
  AddShape(cabinet, "Arrow", Shapes::Arrow(1.2f, 0.8f, 0.25f), Colours::Blue, {-35, 0, 0});
  AddShape(cabinet, "Gem", Shapes::Gem(0.45f, 0.9f), Colours::Cyan);
  AddShape(cabinet, "Disc", Shapes::Disc(0.55f), Colours::Purple, {-50, 0, 0});
  // Pairs of radius and height, from the middle of the base up the outer wall to the rim and down
  // the inner wall. The wall is 0.07 thick at the rim (0.45 - 0.38) and the base 0.1.
  AddShape(cabinet, "Cup",
           Shapes::Lathe({{0, -0.45f}, {0.3f, -0.45f}, {0.45f, 0.4f}, {0.38f, 0.4f}, {0.25f, -0.35f}, {0, -0.35f}}),
           Colours::Coral);
  // The outline starts at the lower tip and runs counter-clockwise, up the right side and down the
  // left.
  AddShape(
      cabinet, "Bolt",
      Shapes::Extrude(
          {{0.1f, -0.6f}, {0.4f, 0.1f}, {0.1f, 0.1f}, {0.3f, 0.6f}, {-0.1f, 0.6f}, {-0.35f, -0.05f}, {-0.05f, -0.05f}},
          0.25f),
      Colours::Yellow);
  AddShape(cabinet, "Quad", Shapes::Quad(Vec2(1)), Colours::Violet);
}

void AddSurfaces(Vec3 at) {
  Cabinet cabinet(at);
  // Made once and shown several times. Shapes with painted or textured colours get white as the
  // renderer's colour, the others a colour of their own.
  const MeshData ball = Shapes::Sphere(0.6f, 24), box = Shapes::Box(Vec3(0.9f), 0.08f).WrapTexture();
  AddShape(cabinet, "Painted", Shapes::Sphere(0.6f, 24).Paint(Colours::Purple, Colours::Pink), Colours::White);
  AddShape(cabinet, "Glowing", ball, Colours::Yellow).Values().Set(Property::Glow, 1);
  AddShape(cabinet, "Glass", ball, Colours::Cyan.WithAlpha(0.45f));
  AddShape(cabinet, "Gold", Shapes::Star(0.65f, 0.3f).Paint(Colours::Coral, Colours::Cloud), Colours::White)
      .Values()
      .Set(Property::Finish, Finish::Gold);
  AddShape(cabinet, "Diamond", Shapes::Gem(0.5f, 0.9f).Paint(Colours::Slate, Colours::Cloud), Colours::White)
      .Values()
      .Set(Property::Finish, Finish::Diamond);
  AddShape(cabinet, "Flashed", box, Colours::Green).Values().Set(Property::Flash, Colours::White.WithAlpha(0.6f));
  AddShape(cabinet, "Checker", box, Colours::White)
      .SetMaterial(Material::Make({.texture = Textures::Checker(Colours::White, Colours::Red), .tiling = Vec2(2)}));
  AddShape(cabinet, "Stripes", box, Colours::White)
      .SetMaterial(Material::Make({.texture = Textures::Stripes(Colours::Yellow, Colours::Ink, 3)}));
  AddShape(cabinet, "Belt", Shapes::Box({1.1f, 0.3f, 1.1f}).WrapTexture(), Colours::White)
      .SetMaterial(Material::Make(
          {.texture = Textures::Arrows(Colours::White, Colours::Blue), .tiling = Vec2(2), .scroll = {0, -0.7f}}));
  AddShape(cabinet, "Noise", box, Colours::White)
      .SetMaterial(Material::Make({.texture = Textures::Noise(Colours::Forest, Colours::Grass)}));
  AddShape(cabinet, "Gradient", Shapes::Cylinder(0.5f, 1), Colours::White)
      .SetMaterial(Material::Make({.texture = Textures::Gradient(Colours::Blue, Colours::Mint)}));
  // Each half is 0.45 high and is moved 0.24 from the middle, which leaves a gap of 0.03 between
  // them. `MeshData(half)` makes a copy each time, so the same half can be used twice. The
  // materials below are in the order of the slots, the lower half first.
  const MeshData half = Shapes::Box({0.9f, 0.45f, 0.9f}).WrapTexture();
  MeshData two = MeshData(half).Move({0, -0.24f, 0});
  two.AddSlot(MeshData(half).Move({0, 0.24f, 0}));
  AddShape(cabinet, "Two materials", two, Colours::White)
      .SetMaterials({Material::Make({.texture = Textures::Checker(Colours::Orange, Colours::White, 4)}),
                     Material::Make({.texture = Textures::Stripes(Colours::Orange, Colours::White)})});
  auto& outlined = AddShape(cabinet, "Outlined", box, Colours::Blue);
  outlined.With<Outline>();
  auto& chosen = AddShape(cabinet, "Outlined and chosen", Shapes::Heart(1.1f, 0.35f), Colours::Red);
  chosen.With<Outline>().m_front = Colours::Yellow.WithAlpha(0.35f);
  AddShape(cabinet, "Faded", box, Colours::Magenta).SetFade(0.35f);
}

// Runs in circles and draws a trail.
class Circler : public Component {
 protected:
  void Frame() override {
    // 240 degrees a second, so a round takes 1.5 seconds. The place is worked out from the time
    // and the fixed middle, not from the last place, so errors cannot add up.
    const float angle = static_cast<float>(Time::Now()) * 240;
    transform().SetLocalPosition(m_middle + Euler(20, angle, 0) * kForward * 0.65f);
  }
  // Must come before the first `Frame`, which moves the object away from the place it was given.
  void Wake() override { m_middle = transform().LocalPosition(); }

 private:
  Vec3 m_middle{0};
};

// Grows a ring from nothing to all, again and again.
class Ringer : public Component {
 protected:
  // Counts from 0 to just below 400 in about 3.3 seconds, then starts over.
  void Frame() override { Get<SpriteRenderer>().SetRing(static_cast<float>(std::fmod(Time::Now() * 120, 400))); }
};

// Draws 12 rows of 12 small keys, over which a wave runs, as one instanced draw instead of 144
// objects. `Wake` fills both lists to full length; `LateFrame` then only overwrites the matrices,
// while the colours stay.
class Keys : public Component {
 protected:
  void Wake() override {
    for (int i = 0; i < 144; ++i) {
      m_matrices.emplace_back(1);
      // The colour depends on the column alone: column 0 is pink and column 11, at 11 / 11, is
      // cyan.
      m_colours.push_back(Lerp(Colours::Pink, Colours::Cyan, static_cast<float>(i % 12) / 11));
    }
  }
  void LateFrame() override {
    for (int i = 0; i < 144; ++i) {
      // Taking off 5.5 centres the grid on the object. Key 27 is in column 3 of row 2, so x is
      // -2.5 and z is -3.5.
      const float x = static_cast<float>(i % 12) - 5.5f, z = static_cast<float>(i / 12) - 5.5f;
      const float wave = std::sin(static_cast<float>(Time::Now()) * 3 + x * 0.5f + z * 0.7f);
      // Steps of 0.12 and 0.1 leave 0.01 between keys of 0.11 by 0.09. Each row is 0.06 higher
      // than the one before it, and the wave adds up to 0.05 either way.
      m_matrices[static_cast<std::size_t>(i)] =
          Placement(transform().ToWorld({x * 0.12f, 0.9f + z * 0.06f + wave * 0.05f, z * 0.1f}), kNoRotation, kOne);
    }
    InstancedDraw{.mesh = m_key, .matrices = m_matrices, .colours = m_colours}.Submit();
  }

 private:
  MeshRef m_key = Mesh::Make(Shapes::Box({0.11f, 0.08f, 0.09f}, 0.02f));
  std::vector<Mat4> m_matrices;
  std::vector<Vec4> m_colours;
};

// Plays an effect that comes to an end again and again.
class Repeater : public Component {
 protected:
  void Frame() override {
    // Waits until the effect has stopped, since playing it in each frame could cut it short.
    auto& particles = Get<Particles>();
    if (!particles.Playing()) particles.Play();
  }
};

void AddEffects(Vec3 at) {
  Cabinet cabinet(at);
  // Takes the next place by itself, so each call fills one, and `height` lifts the effect above
  // the floor of that place.
  const auto add = [&cabinet](const char* effect, float height, float scale) {
    auto& particles = Add<Particles>(effect, {.effect = effect, .at = cabinet.Next() + kUp * height, .scale = scale});
    particles.With<Repeater>();
  };
  add("hit", 1, 0.6f);
  add("explosion", 0.8f, 0.4f);
  add("magic", 0.2f, 0.8f);
  add("fire", 0.1f, 1);
  add("splash", 0.1f, 0.5f);
  add("hearts", 0.3f, 0.8f);
  add("sparkle", 0.9f, 0.8f);
  add("lightning", 1, 0.5f);
  add("glass", 1.4f, 0.6f);

  auto& comet = Add<Circler>("Comet", {.at = cabinet.Next() + kUp});
  comet.With<MeshRenderer>().Show(Shapes::Sphere(0.12f), Colours::Cyan);
  comet.With<Trail>().SetColours(Colours::Cyan, Colours::Purple.WithAlpha(0));

  const Vec3 lineAt = cabinet.Next();
  auto& line = Add<Line>("Guide line");
  line.SetEnds(at + lineAt + Vec3(-0.7f, 0.3f, 0), at + lineAt + Vec3(0.7f, 1.6f, 0));
  line.m_width = 0.35f;
  line.m_material =
      Material::Make({.texture = Textures::Arrows(Colours::White, Colours::Orange), .scroll = {-1.5f, 0}});

  Add<SpriteRenderer>("Ring",
                      {.sprite = "particles/heart", .height = 1, .colour = Colours::Red, .at = cabinet.Next() + kUp})
      .With<Ringer>();
  Add<Keys>("Keys", {.at = cabinet.Next()});

  const Vec3 hover = cabinet.Next();
  auto& ball = Add<MeshRenderer>("Ball", {.at = hover + kUp});
  // Casts no shadow itself, as the `GroundShadow` on the floor below stands for it.
  ball.Show(Shapes::Sphere(0.4f), Colours::Lime).SetCastsShadow(false);
  Add<GroundShadow>("Its shadow", {.at = hover});

  add("confetti", 0.2f, 0.3f);
}

}  // namespace

void AddPictureGallery(Vec3 at) {
  AddShapes(at);
  AddSurfaces(at + kRight * Cabinet::kWidth);
  AddEffects(at + kRight * Cabinet::kWidth * 2.0f);
}
