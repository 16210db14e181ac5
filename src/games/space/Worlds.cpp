/*
 * Builds the places the jumps start from, one for each row of kLooks. AddWorld makes a layout and
 * puts into it the ball, the scenery that the look names by function pointer, and then the roof,
 * fences, run-up, lower roof and ornaments. Those take their measures from the shared constants,
 * so a look changes colours, models, sky and the ball below, but not the way he runs. The Inside
 * guards set the parent for what is added while they live, so their scope decides which frame a
 * position is in.
 */
#include "games/space/Worlds.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "props/escape/RoomWall.h"

namespace space {

namespace {

// Each world is a small ball, which one sees from above: the jumps are high.
struct Look {
  const char *name, *picture;
  float radius;          // of the ball
  float groundAt;        // its top
  Colour ground, spots;  // of the ball
  Colour roof, lowerRoof;
  const char* ornament;  // stands in the corners of the roof
  Sky sky;
  float fog;  // its density: only at home there is air
  void (*addScenery)(const Look& look);
};

// The centre lies one radius below the top: with a top at -34 and a radius of 900 it is at y =
// -934.
Vec3 OnBall(const Look& look, Vec3 direction) {
  return kUp * (look.groundAt - look.radius) + Normalized(direction) * look.radius;
}

// Upright on the ball, this far from the roof.
Place Beside(const Look& look, float degrees, float metres) {
  // The metres go along the tangent at the top, and OnBall then pulls the point onto the surface.
  // With a radius of 900, 350 metres give 21.3 degrees instead of the 22.3 of a true arc, so far
  // things stand slightly closer than asked.
  const Vec3 direction = Yaw(degrees) * Vec3(0, look.radius, metres);
  // The turn tips the object's up away from the centre of the ball; without it, far houses would
  // lean out of the ground.
  return {.at = OnBall(look, direction), .turn = EulerAngles(FromTo(kUp, Normalized(direction)))};
}

void AddBall(const Look& look) {
  auto& ball = Add<MeshRenderer>("World", {.at = kUp * (look.groundAt - look.radius)});
  ball.Show(Shapes::Sphere(look.radius, 64).WrapTexture(90))
      .SetMaterial(Material::Make({.texture = Textures::Noise(look.ground, look.spots, 6)}));
  ball.SetCastsShadow(false);
}

void AddFarBall(const char* name, Vec3 at, float radius, Colour ground, Colour spots) {
  auto& ball = Add<MeshRenderer>(name, {.at = at});
  // The texture wraps by the radius, so its pattern grows with the ball.
  ball.Show(Shapes::Sphere(radius, 32).WrapTexture(radius))
      .SetMaterial(Material::Make({.texture = Textures::Noise(ground, spots, 5, 3), .glow = 0.35f}));
  ball.SetCastsShadow(false);
}

// --- Home: a town at night ---

TextureRef PaintWindows(Colour wall) {
  constexpr int kSize = 32, kWindow = 8;  // pixels
  const Colour dark = Lerp(wall, Colours::Ink, 0.45f);
  Picture picture(kSize, kSize, wall);
  for (int y = 0; y < kSize; ++y)
    for (int x = 0; x < kSize; ++x) {
      // Each cell of 8 pixels has its window in columns 2 to 5 and rows 2 to 6, with wall all
      // round, so the picture tiles without cutting one.
      const bool isWindow = x % kWindow >= 2 && x % kWindow < 6 && y % kWindow >= 2 && y % kWindow < 7;
      // A fixed pattern instead of random numbers: cell (1, 0) gives 5 and stays dark, cell (1, 1)
      // gives 8 % 7 = 1 and is lit.
      const bool isLit = (x / kWindow * 5 + y / kWindow * 3) % 7 < 3;
      if (isWindow) picture.At(x, y) = (isLit ? Colour::Hex(0xFFE9A8) : dark).Packed();
    }
  return std::make_shared<const Texture>(std::move(picture));
}

void AddTown(const Look& look) {
  constexpr Colour kWalls[] = {Colour::Hex(0x6E6BC4), Colour::Hex(0x5A57A8), Colour::Hex(0x8A6FC9),
                               Colour::Hex(0x4E6BB8)};
  constexpr int kHouses = 90;
  std::vector<MaterialRef> walls;
  // The houses share these four materials, so the windows are painted four times and not ninety.
  for (const Colour wall : kWalls) walls.push_back(Material::Make({.texture = PaintWindows(wall), .glow = 0.3f}));
  for (int i = 0; i < kHouses; ++i) {
    const float share = static_cast<float>(i) / kHouses;
    // Steps of the golden angle, about 137.5 degrees, spread the houses in a spiral without rows,
    // from 92 metres out to almost 352.
    const float degrees = 137.5f * static_cast<float>(i), metres = 92 + 260 * share;
    // House 10 is 15 + 3 * 2 = 21 wide and 10 + 3 * 4 + 2.2 = 24.2 high. The share makes the outer
    // ones taller.
    const float width = 15 + 3 * static_cast<float>(i % 4),
                height = 10 + 3 * static_cast<float>(i * 7 % 6) + 20 * share;
    const Place place = Beside(look, degrees, metres);
    const Inside inside(AddObject("House", place));
    // The box is sunk by 4 metres, so its flat base stays hidden where the ground curves away. The
    // roof has to use the same 4.
    Add<MeshRenderer>("Walls", {.at = {0, height / 2 - 4, 0}})
        .Show(Shapes::Box({width, height, width}, 0).WrapTexture(16))
        .SetMaterial(walls[static_cast<std::size_t>(i) % walls.size()])
        .SetCastsShadow(false);
    Add<MeshRenderer>("Roof", {.at = {0, height - 4, 0}})
        .Show(Shapes::Box({width + 1, 1, width + 1}, 0), Colour::Hex(0xB9B6F2))
        .SetCastsShadow(false);
  }
  AddFarBall("Moon", {150, 260, 560}, 62, Colour::Hex(0xFFF3D0), Colour::Hex(0xE0D2C4));
}

// --- The moon, from where one sees the Earth ---

void AddCraters(const Look& look) {
  for (int i = 0; i < 46; ++i) {
    // Sizes run from 5 to 29 in a mixed order: crater 3 gets 15 % 7 = 1 and so 9.
    const float size = 5 + 4 * static_cast<float>(i * 5 % 7);
    const Inside inside(
        AddObject("Crater", Beside(look, 137.5f * static_cast<float>(i), 48 + 7.0f * static_cast<float>(i))));
    Add<MeshRenderer>("Rim")
        .Show(Shapes::Torus(size, size * 0.28f, 18).Scale({1, 0.55f, 1}), look.ground)
        .SetCastsShadow(false);
    // Raised a little, because a flat disc at height 0 would touch the ball in its middle.
    Add<MeshRenderer>("Floor", {.at = {0, 0.25f, 0}}).Show(Shapes::Disc(size, 18), look.spots).SetCastsShadow(false);
  }
  AddFarBall("Earth", {-190, 210, 620}, 105, Colour::Hex(0x3E8EF0), Colour::Hex(0x7AD48A));
}

// --- A comet of ice ---

void AddIce(const Look& look) {
  for (int i = 1; i < 80; ++i) {  // the first would break through the lower roof
    // Between 12 and 60 metres: spike 4 gets 28 % 9 = 1 and so 18.
    const float height = 12 + 6 * static_cast<float>(i * 7 % 9);
    const Inside inside(
        AddObject("Ice", Beside(look, 137.5f * static_cast<float>(i), 46 + 3.4f * static_cast<float>(i))));
    Add<MeshRenderer>("Spike", {.at = {0, height * 0.3f, 0}, .turn = {8.0f * static_cast<float>(i % 3 - 1), 0, 12}})
        .Show(Shapes::Gem(height * 0.2f, height, 6).Paint(Colour::Hex(0x4FB8D8), Colour::Hex(0xE8FFFF)))
        .SetCastsShadow(false);
  }
  AddFarBall("Planet", {230, 240, 640}, 95, Colour::Hex(0xF2B56B), Colour::Hex(0xE0788A));
  // Has the planet's position, so move both together. Squashed to 4 % of its height, the torus
  // becomes a flat band, whose inner edge at 165 - 16 = 149 clears the planet's radius of 95.
  Add<MeshRenderer>("Ring", {.at = {230, 240, 640}, .turn = {24, 0, 18}})
      .Show(Shapes::Torus(165, 16, 48).Scale({1, 0.04f, 1}), Colour::Hex(0xFFE1B5))
      .SetCastsShadow(false);
}

constexpr Colour kNight = Colour::Hex(0x05060F);

// The rows are filled by position, so a new field in Look needs its value at the same place in
// each row. Their order is the order of the places that AddWorlds returns.
const Look kLooks[] = {{"Rooftops",
                        "model/shared/hot-air-balloon",
                        900,
                        -34,
                        Colour::Hex(0x2D3A78),
                        Colour::Hex(0x3F6E7A),
                        Colour::Hex(0xD3D8E4),
                        Colour::Hex(0x8A86D8),
                        "street-lamp",
                        {.top = kNight, .horizon = Colour::Hex(0x6A5BFF), .bottom = Colour::Hex(0x2B2570), .clouds = 0},
                        0.0004f,
                        AddTown},
                       {"Moon",
                        "model/pets/moon",
                        620,
                        -13,
                        Colour::Hex(0xC9CCD6),
                        Colour::Hex(0xA2A7B8),
                        Colour::Hex(0xE6E3F2),
                        Colour::Hex(0xAFB4C8),
                        "flag",
                        {.top = kNight, .horizon = Colour::Hex(0x3A4378), .bottom = kNight, .clouds = 0},
                        0.0002f,
                        AddCraters},
                       {"Comet",
                        "model/pets/comet",
                        480,
                        -13,
                        Colour::Hex(0x9FE3F2),
                        Colour::Hex(0x5FB9DA),
                        Colour::Hex(0xDDF6FB),
                        Colour::Hex(0x86CFE6),
                        "space/satellite",
                        {.top = kNight, .horizon = Colour::Hex(0x0C6E86), .bottom = kNight, .clouds = 0},
                        0.0002f,
                        AddIce}};

// --- The roof, the same everywhere ---

// `to` lies towards +x or +z.
void AddWall(Vec3 from, Vec3 to) {
  constexpr float kHigh = 40;  // whatever he jumps with
  // Gives the wall 0.25 metres to either side of its line. With the ends swapped this would shrink
  // the box instead of widening it.
  constexpr Vec3 kAround{0.25f, 0, 0.25f};
  AddFence(from - kAround, to + kAround + kUp * kHigh);
}

void AddRailing(Vec3 from, Vec3 to, Colour colour) {
  // The rail is modelled along z and turned by 90 degrees for a side along x. Sides have to follow
  // one of the two axes.
  const Vec3 way = to - from;
  const float length = Length(way);
  const Inside inside(
      AddObject("Railing", {.at = (from + to) / 2.0f, .turn = {0, std::abs(way.x) > 1 ? 90.0f : 0, 0}}));
  MeshData shape = Shapes::Box({0.22f, 0.22f, length}, 0).Move(kUp * 1.1f);
  // Counts the gaps, so there is one post more: 42 metres give 10 gaps and 11 posts. The length
  // must be at least 4, or the loop divides by zero.
  const int posts = static_cast<int>(length / 4);
  for (int i = 0; i <= posts; ++i)
    shape.Add(Shapes::Box({0.22f, 1.1f, 0.22f}, 0)
                  .Move({0, 0.55f, (static_cast<float>(i) / static_cast<float>(posts) - 0.5f) * (length - 0.2f)}));
  Add<MeshRenderer>("Rail").Show(shape, colour);
}

void AddFences() {
  constexpr float kSide = kRunUp / 2, x = kHalfWidth, z = kHalfLength;
  // The side towards +z comes in two parts, which leave the run-up's 8 metres open between x = -4
  // and 4.
  const std::pair<Vec3, Vec3> sides[] = {{{-x, 0, -z}, {x, 0, -z}},
                                         {{-x, 0, -z}, {-x, 0, z}},
                                         {{x, 0, -z}, {x, 0, z}},
                                         {{-x, 0, z}, {-kSide, 0, z}},
                                         {{kSide, 0, z}, {x, 0, z}}};
  for (const auto& [from, to] : sides) {
    AddWall(from, to);
    AddRailing(from, to, Colours::White);
  }
  // These walls line the run-up as far as its edge. Nothing closes its end, where he jumps off.
  for (const float side : {-kSide, kSide}) AddWall({side, 0, z}, {side, 0, kEdge});
}

void AddRunUp() {
  const Inside inside(Add<Figure>("Run-up", {.model = "space/launch-roof", .at = {0, 0, kHalfLength + 11}}));
  // The middle is at z = 19 + 11 = 30, so 22 metres reach from the roof to kEdge at 41. The top is
  // level with the roof at 0.
  Add<BoxCollider>("Floor", {.at = {0, -0.5f, 0}, .size = {kRunUp, 1, 22}});
  constexpr float kSlope = 14.04f;  // degrees: 1 m in 4
  // 4.12 is the slope's length for 4 metres along and 1 up. The middle of its top is about half a
  // metre high, so it starts level with the floor and ends about a metre above it at the edge.
  Add<BoxCollider>("Ramp",
                   {.at = {0, 0, 9}, .turn = {-kSlope, 0, 0}, .size = {6.4f, 1, 4.12f}, .centre = {0, 0.01f, 0}});
}

// He comes down here, and is paid.
void AddLowerRoof(const Look& look) {
  constexpr Vec2 kSize{24, 34};
  const Inside inside(AddObject("Lower roof", {.at = {0, kLowerRoof, kEdge + 0.2f + kSize.y / 2}}));
  Add<Platform>("Roof", {.size = {kSize.x, 14, kSize.y}, .colour = look.lowerRoof, .ground = Ground::Slabs});
  // The discs shrink from 8.5 to 2.2 metres, each 0.015 higher than the one before so that they
  // don't flicker. Their middle is at z = 55.6, 14.6 metres past the edge and close to the 15 of
  // kFliesAhead.
  for (int ring = 0; ring < 4; ++ring)
    Add<MeshRenderer>("Ring", {.at = {0, 0.02f + 0.015f * static_cast<float>(ring), -2.6f}})
        .Show(Shapes::Disc(8.5f - 2.1f * static_cast<float>(ring), 32), ring % 2 == 0 ? Colours::Coral : Colours::White)
        .SetCastsShadow(false);
}

void AddOrnaments(const Look& look) {
  constexpr float kIn = 1.6f;
  for (const float x : {-1.0f, 1.0f})
    for (const float z : {-1.0f, 1.0f}) {
      const Vec3 at{x * (kHalfWidth - kIn), 0, z * (kHalfLength - kIn)};
      Add<Figure>("Ornament", {.model = look.ornament, .at = at, .turn = {0, x > 0 ? -90.0f : 90, 0}});
    }
  // Keeps 30 % of the roof's colour, so the markings suit each world.
  const auto paint = [&look](Colour colour) { return Lerp(look.roof, colour, 0.7f); };
  // The narrower strip lies higher, at 0.0192 against 0.0172, and leaves half a metre of white on
  // either side.
  for (const auto& [width, colour] :
       {std::pair(6.4f, Colours::White), {5.4f, look.lowerRoof}})  // the way to the run-up
    Add<MeshRenderer>("Way", {.at = {0, 0.03f - 0.002f * width, 0}})
        .Show(Shapes::Plane({width, 2 * kHalfLength}), paint(colour))
        .SetCastsShadow(false);
  int ring = 0;
  for (const Colour colour : {look.lowerRoof, Colours::White, look.lowerRoof})
    Add<MeshRenderer>("Square", {.at = kSquare + kUp * (0.015f * static_cast<float>(++ring))})
        .Show(Shapes::Disc(kSquareRadius + 1.1f - 0.5f * static_cast<float>(ring), 40), paint(colour))
        .SetCastsShadow(false);
}

ClimbPlace AddWorld(const Look& look) {
  auto& layout = Add<MapLayout>(look.name);
  const Inside inside(layout);
  AddBall(look);
  look.addScenery(look);
  Add<Platform>("Roof", {.size = {2 * kHalfWidth, 14, 2 * kHalfLength}, .colour = look.roof, .ground = Ground::Slabs});
  AddFences();
  AddRunUp();
  AddLowerRoof(look);
  AddOrnaments(look);
  AddPlaces(layout.m_eggPos, {17.5f, 0, 11}, {0, 0, -5}, 3, -90);
  AddPlaces(layout.m_petPos, {17.5f, 0, -5}, {0, 0, -5}, 2, -90);
  AddPlaces(layout.m_skinPos, {-17.5f, 0, 0}, {0, 0, -5}, 2, 90);
  AddPlaces(layout.m_wingPos, {-10, 0, -15.5f}, {6, 0, 0}, 4, 0);
  // The fog has the horizon's colour, so far ground fades into the sky.
  return {layout,
          {.sky = look.sky,
           .bounce = {0.78f, 0.74f, 0.92f},
           .fog = look.sky.horizon,
           .fogDensity = look.fog,
           .farthest = 9000},
          look.picture};
}

}  // namespace

// Each call builds the worlds anew.
std::vector<ClimbPlace> AddWorlds() {
  std::vector<ClimbPlace> places;
  for (const Look& look : kLooks) places.push_back(AddWorld(look));
  return places;
}

}  // namespace space
