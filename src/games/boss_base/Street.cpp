/*
 * Builds the ground and scenery of the street and works out where each villain's garden lies. The
 * street runs along falling z, from kBegins to kEnds, with the left side at negative x. Garden is
 * the measure for the rest: neighbours fill the gaps between gardens, lamps keep clear of them,
 * and a hedge stops where the first one begins. The order and number of the houses come from
 * VillainHouse::All, whose last one closes the far end.
 */
#include "games/boss_base/Street.h"

#include "engine/graphics/Surroundings.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/boss_base/VillainHouse.h"

namespace street {
namespace {

constexpr float kBack = 30, kFarEnd = -232;
constexpr float kLeft = -52, kRight = 62;  // as far as the ground goes
constexpr float kBehindFirst = -52;        // there the street has houses on the left, too
constexpr Colour kStones[] = {Colour::Hex(0xA79DB4), Colour::Hex(0x9A93B4), Colour::Hex(0xAFA0AE)};
constexpr Colour kEarth = Colour::Hex(0x6F6A92);

// AddGround divides by this, so there must be at least two houses.
int Last() { return static_cast<int>(VillainHouse::All().size()) - 1; }

BoxCollider& AddWall(Vec3 at, Vec3 size) {
  // The place given is the foot of the wall; the box is centred half its height above it.
  return Add<BoxCollider>("Wall", {.at = at + kUp * (size.y / 2), .size = size});
}

// Around what is lower than that: cameras see over it.
void AddLowWall(Vec3 at, Vec3 size) { AddWall(at, size).object().SetLayer(kUnseenLayer); }

// Ordinary houses, wall to wall, between two points. They look to the right of somebody who walks along them.
void AddRow(Vec3 from, Vec3 to, int first) {
  constexpr float kHouse = 12;
  constexpr const char* kModels[] = {"houses/row-tall", "houses/row-low", "houses/row-tower"};
  const float length = Distance(from, to);
  // The nearest whole number of houses, stretched or squeezed to fit: 30 metres give 3 houses of
  // 10 metres each, at 10 / 12 of their width.
  const int count = std::max(1, ToInt(length / kHouse + 0.5f));
  const float wide = length / static_cast<float>(count);
  const float yaw = EulerAngles(LookRotation(to - from)).y + 90;
  for (int i = 0; i < count; ++i)
    Add<Figure>("Neighbour", {.model = kModels[(first + i) % 3],
                              .at = Lerp(from, to, (static_cast<float>(i) + 0.5f) / static_cast<float>(count)),
                              .turn = {0, yaw, 0},
                              .scale = {wide / kHouse, 1, 1}});
  const Vec3 middle = (from + to) * 0.5f, out = Yaw(yaw) * kForward;
  // The wall is 1.2 thick and set back by half of that, so its front lies on the line of the row.
  // The size is right only for rows along x or z; a slanting one would get a box far too thick.
  AddWall(middle - out * 0.6f, glm::abs(to - from) + glm::abs(out) * 1.2f + kUp * 8.0f);
}

// Neighbours stand wherever there is no garden.
void AddRows() {
  for (const float side : {-1.0f, 1.0f}) {
    const float x = side * (kHalfWidth + 0.3f);
    float from = side < 0 ? kBehindFirst : kBegins;
    int first = side > 0 ? 1 : 0;
    // Closes the gap from the last garden up to this z. A row looks to the right of its direction,
    // so the left side is laid from the far end back and the right side the other way: both face
    // the street.
    const auto fill = [&](float to) {
      // z falls along the street, hence from minus to. Gaps of 3 metres or less stay open.
      if (from - to > 3)
        side < 0 ? AddRow({x, 0, to}, {x, 0, from}, first++) : AddRow({x, 0, from}, {x, 0, to}, first++);
    };
    // Even houses stand on the left, odd ones on the right. House 0 lies beside the square and the
    // last one across the end, so neither interrupts a row.
    for (int house = side < 0 ? 2 : 1; house < Last(); house += 2) {
      const float middle = Garden(house).at.z;
      fill(middle + kGarden / 2 + 0.5f);
      from = middle - kGarden / 2 - 0.5f;
    }
    fill(kEnds);
  }
  AddRow({kSquareRight, 0, kBegins}, {kHalfWidth + 0.5f, 0, kBegins}, 0);
  AddRow({kSquareLeft, 0, kBack - 1}, {kSquareRight, 0, kBack - 1}, 1);
}

void AddHedge(Vec3 from, Vec3 to) {
  // The extra 1.6 is the thickness, and also lets the hedge reach 0.8 past both ends, so that
  // corners close.
  const Vec3 size = glm::abs(to - from) + Vec3(1.6f, 2.4f, 1.6f), middle = (from + to) * 0.5f;
  Add<MeshRenderer>("Hedge", {.at = middle + kUp * (size.y / 2)})
      .Show(Shapes::Box(size, 0.5f).Paint(Colour::Hex(0x2E4A66), Colour::Hex(0x4D7A86)));
  // The wall is 8 high, well above the 2.4 of hedge that can be seen.
  AddLowWall(middle, {size.x, 8, size.z});
}

void AddHedges() {
  AddHedge({kSquareLeft, 0, kBack}, {kSquareLeft, 0, kBegins});
  AddHedge({kSquareRight, 0, kBack}, {kSquareRight, 0, kBegins});
  // The outer edge of the first garden: the hedge ends just before it and leaves its front open to
  // the square.
  const float garden = Garden(0).at.x - kGarden / 2;
  AddHedge({kSquareLeft, 0, kBegins}, {garden - 0.6f, 0, kBegins});
  AddHedge({-kHalfWidth - 0.8f, 0, kBegins - kPlatesAt - 12}, {-kHalfWidth - 0.8f, 0, kBehindFirst});
}

// The way into the street.
void AddGate() {
  for (const float side : {-1.0f, 1.0f}) {
    const Vec3 at{side * (kHalfWidth - 0.2f), 0, kBegins};
    Add<Figure>("Gate post", {.model = "gate-post", .at = at});
    AddLowWall(at, {1.8f, 8, 1.8f});
  }
  // The paving is 0.06 thick around height 0, so its top is at 0.03; at 0.05 the words lie just
  // above it.
  Add<WorldCanvas>("Words", {.at = {0, 0.05f, kBegins + 1.5f}, .turn = {90, 180, 0}, .size = {1640, 520}},
                   [] { Add<Text>({.text = "VILLAIN STREET", .textSize = 190, .colour = Colours::Pink}); });
}

bool IsBeforeGarden(float x, float z) {
  // Of x only the sign matters: the product is positive when both are on the same side. AddLamps
  // can therefore pass a bare side.
  for (int house = 1; house < Last(); ++house)
    if (const Vec3 garden = Garden(house).at; garden.x * x > 0 && std::abs(garden.z - z) < kGarden / 2 + 1) return true;
  return false;
}

// On the left and on the right in turn, but never in the way of a view.
void AddLamps() {
  float side = 1;
  for (float z = kBegins - 9; z > kEnds; z -= 13, side = -side) {
    // If a garden is in the way, the lamp moves across the street; if there is one on that side as
    // well, the next line leaves it out.
    const float x = (IsBeforeGarden(side, z) ? -side : side) * (kHalfWidth - 0.9f);
    if (!IsBeforeGarden(x, z)) Add<Figure>("Lamp", {.model = "street-lamp", .at = {x, 0, z}});
  }
}

}  // namespace

Place Garden(int house) {
  const float way = VillainHouse::All()[static_cast<std::size_t>(house)].wayHome;
  if (house == Last()) return {.at = {0, 0, kEnds - kPlatesAt}};
  if (house == 0) return {.at = {-kHalfWidth - kGarden / 2 - 1.2f, 0, kBegins - kPlatesAt}};
  const float side = house % 2 ? 1.0f : -1.0f, x = side * (kHalfWidth + kPlatesAt);
  // Chosen so that the garden is wayHome away from the point at kHomeX and z 0, in a straight
  // line. If it is 30 to the side and the way is 50, z becomes -40. The way must not be shorter
  // than the distance to the side, or the root is not a number.
  return {.at = {x, 0, -std::sqrt(way * way - (x - kHomeX) * (x - kHomeX))}, .turn = {0, -90 * side, 0}};
}

void AddGround() {
  // The box is 2 thick and its centre at -1, so its top, on which everybody walks, is at height 0.
  auto& earth = Add<MeshRenderer>("Ground", {.at = {(kLeft + kRight) / 2, -1, (kBack + kFarEnd) / 2}});
  const Vec3 size{kRight - kLeft, 2, kBack - kFarEnd};
  earth.Show(Shapes::Box(size, 0).WrapTexture(4), kEarth).SetMaterial(Material::Tiled(Ground::Grass));
  earth.With<BoxCollider>().SetSize(size);
  // Here from is the greater z, as the street runs towards falling z. The slabs have no collider
  // of their own: the earth below carries whoever walks on them.
  const auto pave = [](float left, float right, float from, float to, Colour colour) {
    Add<MeshRenderer>("Paving", {.at = {(left + right) / 2, 0, (from + to) / 2}})
        .Show(Shapes::Box({right - left, 0.06f, from - to}, 0).WrapTexture(4), colour)
        .SetMaterial(Material::Tiled(Ground::Slabs))
        .SetCastsShadow(false);
  };
  pave(kSquareLeft, kSquareRight, kBack, kBegins, Colour::Hex(0xB7ABC4));
  const int zones = Last();
  // One stretch of paving for each house but the first, all equally long, whatever the distance
  // between the gardens.
  const float length = (kBegins - kEnds) / static_cast<float>(zones);
  for (int i = 0; i < zones; ++i) {
    const float from = kBegins - length * static_cast<float>(i);
    pave(-kHalfWidth, kHalfWidth, from, from - length, kStones[i % 3]);
  }
}

void AddScenery() {
  Add<Atmosphere>("Night", {.sky = {.top = Colour::Hex(0x0B1440),
                                    .horizon = Colour::Hex(0x5568C8),
                                    .bottom = Colour::Hex(0x3B4A9E),
                                    .clouds = 0.25f},
                            .fog = Colour::Hex(0x5568C8),
                            .fogDensity = 0.003f});
  AddRows();
  AddHedges();
  AddGate();
  AddLamps();
}

}  // namespace street
