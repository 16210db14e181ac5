/*
 * Makes walls of water of several kinds. Water sweeps the outline kSide along x into a mesh, and
 * AngryFace builds a face to match a speed; WallOfWater::Build puts both on an object with a
 * deadly trigger, spray and a roar. The speed from kSpeeds runs through it all: it picks the face,
 * raises the pitch and is left in GTS_Tsunami. AddWaves lists one such wave of each kind in the
 * pool; moving them is up to the caller.
 */
#include "props/course/Waves.h"

#include "characters/KillingTags.h"
#include "engine/effects/Particles.h"
#include "engine/physics/BoxCollider.h"

namespace {

// The index is the value of GTS_TsunamiType, so the order matters. Were kTsunamiTypes raised
// without a speed added here, this would still compile, and the new kind would get 0.
constexpr std::array<float, kTsunamiTypes> kSpeeds{20, 12, 14, 26, 6, 30, 34, 38, 10, 9, 22, 24, 28, 32};
constexpr float kSleepy = 10, kFurious = 26;  // up to the one, from the other on

// From its foot up the hollow front, over the crest and down its back.
constexpr struct {
  float z, y;
  Colour colour;
} kSide[] = {
    {1.1f, 0.3f, Colour::Hex(0xF4FBFF)},   {0.85f, 0.75f, Colour::Hex(0x8FB6E8)}, {0.5f, 1.2f, Colour::Hex(0x203A86)},
    {0.15f, 2.4f, Colour::Hex(0x1B3076)},  {0.1f, 3.6f, Colour::Hex(0x24418E)},   {0.4f, 4.7f, Colour::Hex(0x2F5DB8)},
    {1.0f, 5.3f, Colour::Hex(0x9CC6F2)},   {1.75f, 5.35f, Colour::Hex(0xFFFFFF)}, {2.0f, 5.75f, Colour::Hex(0xFFFFFF)},
    {1.35f, 6.35f, Colour::Hex(0xFFFFFF)}, {0.3f, 6.45f, Colour::Hex(0xEAF5FF)},  {-0.6f, 5.6f, Colour::Hex(0x5E8FD6)},
    {-1.0f, 3.6f, Colour::Hex(0x24418E)},  {-1.1f, 0.3f, Colour::Hex(0x1B3076)},
};

// No two metres of it are equally high.
Vec3 OnWall(std::size_t row, float x, float halfWidth) {
  // high is about 0.05 at the foot and 1.08 at the crest. As it is squared for the height, the
  // foot hardly stirs, while the crest rises and sinks by at most 0.44 m.
  const float swell = std::sin(x * 0.62f) + 0.6f * std::sin(x * 1.47f + 1), high = kSide[row].y / WallOfWater::kHeight;
  const float narrow = std::abs(x) < halfWidth ? 1.0f : 0.0f;  // closed at its ends
  return {x, kSide[row].y + 0.24f * swell * high * high, (kSide[row].z + 0.16f * swell * high) * narrow};
}

MeshData Water(float width) {
  constexpr std::size_t kRows = std::size(kSide);
  const int columns = ToInt(width);
  const float half = width / 2, step = width / static_cast<float>(columns);
  std::vector<Vec3> points;
  // Points lie column by column, 14 rows each: column 2, row 3 is at 2 * 14 + 3 = 31.
  const auto at = [&](int column, std::size_t row) { return points[static_cast<std::size_t>(column) * kRows + row]; };
  for (int column = 0; column <= columns; ++column)
    for (std::size_t row = 0; row < kRows; ++row)
      points.push_back(OnWall(row, static_cast<float>(column) * step - half, half));

  MeshData water;
  // The normal comes from the neighbours on either side, or at a border from the point itself and
  // its one neighbour. It depends on column and row alone, so quads that meet in a point agree on
  // it, and the light runs smoothly across them.
  const auto corner = [&](int column, std::size_t row) {
    const Vec3 along = at(std::min(column + 1, columns), row) - at(std::max(column - 1, 0), row);
    const Vec3 up = at(column, std::min(row + 1, kRows - 1)) - at(column, row > 0 ? row - 1 : 0);
    const Vec3 point = at(column, row);
    return Vertex{.at = point,
                  .normal = Normalized(cross(along, up)),
                  .colour = kSide[row].colour,
                  .uv = {point.x / 3, static_cast<float>(row) / 9}};
  };
  for (int column = 0; column < columns; ++column)
    for (std::size_t row = 0; row + 1 < kRows; ++row)
      water.AddQuad(corner(column, row), corner(column + 1, row), corner(column + 1, row + 1), corner(column, row + 1));
  return water;
}

const MaterialRef& Rushing() {
  // Made at the first call; later ones hand out the same material instead of making the noise
  // anew.
  static const MaterialRef material = Material::Make(
      {.texture = Textures::Noise(Colours::White, Colour::Hex(0xA9C3EC)), .scroll = {0.04f, -0.8f}, .glow = 0.55f});
  return material;
}

}  // namespace

MeshData AngryFace(float speed) {
  // Both limits count: 10 is still sleepy and 26 already furious, while 12 to 24 get the look in
  // between.
  const bool sleepy = speed <= kSleepy, furious = speed >= kFurious;
  const Colour dark = Colour::Hex(0x0E1740);
  MeshData face;
  for (const float side : {-1.0f, 1.0f}) {
    const Vec3 eye{side * 2.7f, 3.5f, 0.25f};
    const float open = sleepy ? 0.5f : 1;
    face.Add(Shapes::Sphere(1.5f, 14).Scale({1, open, 0.35f}).Paint(Colours::White).Move(eye));
    face.Add(Shapes::Sphere(furious ? 0.5f : 0.7f, 10)
                 .Scale({1, open, 0.4f})
                 .Paint(furious ? Colours::Red : dark)
                 .Move(eye + Vec3(-side * 0.4f, -0.15f, 0.42f)));
    face.Add(Shapes::Box({3.7f, furious ? 1 : 0.7f, 0.9f}, 0.3f)
                 .Paint(dark)
                 .Turn(Vec3{0, 0,
                            side * (sleepy    ? -8.0f
                                    : furious ? 27.0f
                                              : 13.0f)})
                 .Move(eye + Vec3(0, sleepy ? 0.8f : 1.15f, 0.4f)));
  }
  const float wide = sleepy ? 0.6f : furious ? 2.7f : 1.5f, high = sleepy ? 0.35f : furious ? 0.75f : 0.25f;
  const Vec3 mouth{0, 1.5f, 0.6f};
  face.Add(Shapes::Sphere(1, 14).Scale({wide, high, 0.3f}).Paint(dark).Move(mouth));
  // The teeth follow the curve of the upper lip: the middle one sits 0.45 m above the centre of
  // the mouth, the outer two, 1.9 m to the side, only 0.45 - 0.07 * 4 = 0.17 m.
  if (furious)
    for (int tooth = -2; tooth <= 2; ++tooth)
      face.Add(Shapes::Cone(0.42f, 0.75f, 0, 6)
                   .Turn(Vec3{180, 0, 0})
                   .Paint(Colours::White)
                   .Move(mouth + Vec3(static_cast<float>(tooth) * 0.95f,
                                      0.45f - 0.07f * static_cast<float>(tooth * tooth), 0.2f)));
  return face;
}

void ShowWater(MeshRenderer& on, float width) { on.Show(Water(width)).SetMaterial(Rushing()); }

float WallOfWater::SpeedOf(GTS_TsunamiType type) { return kSpeeds.at(static_cast<std::size_t>(type)); }

void WallOfWater::Build(const Settings& settings) {
  const float speed = SpeedOf(settings.type);
  object().SetTag(kKillingTags.front());
  auto& body = With<BoxCollider>();
  body.SetSize({settings.width, kHeight, kThickness});
  body.SetCentre({0, kAboveGround + kHeight / 2, 0});
  body.SetTrigger();
  ShowWater(With<MeshRenderer>(), settings.width);
  Add<MeshRenderer>("Face").Show(AngryFace(speed)).Values().Set(Property::Glow, 0.8f);  // the sun is behind it
  Add<Particles>("Spray", {.effect = "spray", .at = {0, kHeight, 1}, .scale = settings.width / 32, .plays = true});

  auto& wave = With<GTS_Tsunami>();
  wave._type = settings.type;
  wave._speed = speed;
  // The faster, the higher the roar: 0.9 at speed 6, 1.43 at 38.
  wave.m_source = Add<AudioSource>("Roar", {.clip = "tsunami",
                                            .pitch = 0.8f + speed / 60,
                                            .loop = true,
                                            .playing = true,
                                            .minDistance = 25,
                                            .maxDistance = 160});
}

GTS_TsunamiPool& AddWaves(float width) {
  auto& pool = Add<GTS_TsunamiPool>("Waves");
  const Inside inside(pool);
  const AsTemplate templates;
  // In the order of the enum, so that the place of a wave in the list is its type.
  for (int type = 0; type < kTsunamiTypes; ++type)
    pool._listTsunami.emplace_back(
        Add<WallOfWater>("Wave", {.type = static_cast<GTS_TsunamiType>(type), .width = width}).Get<GTS_Tsunami>());
  return pool;
}
