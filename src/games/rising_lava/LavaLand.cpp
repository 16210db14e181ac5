/*
 * Builds the course out of code: ground, rocks, rivers, canyon, stairs and volcano. Every place
 * along z is derived from Bank(), which adds up river widths and field depths from kFields, so a
 * changed width there moves what lies behind it. AddGround makes what is walked on and the deadly
 * rivers, AddScenery the rest, with the tall colliders that close the course in. The functions
 * after them answer where a position belongs, where creatures sit and which way leads to the pole;
 * they share kRocks and kPole with the builders, so their answers fit the stones that were built.
 */
#include "games/rising_lava/LavaLand.h"

#include "characters/KillingTags.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/sound/AudioSource.h"
#include "games/rising_lava/Lava_Events.h"
#include "props/course/Lava.h"
#include "ui/CollectibleRarity_SO.h"

namespace lava_land {
namespace {

// From the middle of a field, and from its bank. They keep away from the banks, as who runs off one flies some metres.
constexpr Vec2 kRocks[] = {{-14, 9.5f}, {-7, 14.5f}, {0, 9.5f}, {7, 14.5f}, {14, 9.5f}};
// With these widths the rock reaches back to 9.5 + 2.5 = 12 and the pole begins at 13 - 1 = 12, so
// the two touch and leave no gap to fall into.
constexpr float kRockWide = 5, kPoleWide = 2;  // from side to side
// Right behind the middle rock, from which one jumps up.
constexpr Vec2 kPole{0, kRocks[2].y + (kRockWide + kPoleWide) / 2};
// Two places on a rock lie 1.2 to either side of its middle, well within its half width of 2.5.
constexpr float kBetweenPlaces = 2.4f;

constexpr float kEnd = 42;   // behind the bases
constexpr float kSky = 300;  // nobody jumps over the walls, however often he was reborn
constexpr float kColumn = 1.9f;

constexpr Colour kStone = Colour::Hex(0x8D86A3), kPale = Colour::Hex(0xC9C0DC), kBlack = Colour::Hex(0x37314A),
                 kOtherBlack = Colour::Hex(0x423A57), kGlow = Colour::Hex(0x9C3B3E);

// The far end of the last field: its near bank at -193.5 less the depth of 24 gives -217.5. The
// canyon is closed there, and the volcano is placed from it.
float LastBank() { return Bank(kFieldCount - 1) - kDepth; }

// Basalt breaks into columns with six sides. Two of them look along z.
MeshData Pillar(float wide, float height) {
  constexpr float kBevel = 0.08f;
  // A hexagon measures its radius times the root of 3 from flat side to flat side. Dividing by
  // that makes the given width the distance between sides, which is what the layout counts with,
  // and not between corners.
  const float radius = wide / std::sqrt(3.0f);
  return Shapes::Lathe({{radius, 0}, {radius, height - kBevel}, {radius - kBevel, height}, {0, height}}, 6)
      .Turn({0, 30, 0})
      .Facet();
}

// Collides but draws nothing. The corners may come in either order, as size is taken absolute;
// callers rely on this when they mirror x with a side of -1.
void AddWall(const char* name, Vec3 from, Vec3 to) {
  Add<BoxCollider>(name, {.at = (from + to) / 2.0f, .size = glm::abs(to - from)});
}

// The visible counterpart of AddWall, with the same freedom in the order of corners. Mesh and
// collider share one size, so what is seen is what is stood on.
void AddBlock(const char* name, Vec3 from, Vec3 to, Colour colour) {
  const Vec3 size = glm::abs(to - from);
  auto& block = Add<MeshRenderer>(name, {.at = (from + to) / 2.0f});
  block.Show(Shapes::Box(size, 0).WrapTexture(4), colour).SetMaterial(Material::Tiled(Ground::Slabs));
  block.With<BoxCollider>().SetSize(size);
}

// --- Fields ---

// Scorched as far up as the lava comes.
void AddStone(const char* name, Vec3 at, float wide, float height) {
  // The cap keeps the full width and the shaft below is 0.25 narrower. A rock of 2.7 gets a shaft
  // of 2.35 with the cap on top of it, so the total height stays as asked.
  constexpr float kTop = 0.35f;
  auto& stone = Add<MeshRenderer>(name, {.at = at});
  stone.Show(Pillar(wide - 0.25f, height - kTop)
                 .Paint(kGlow, kStone.Darker(0.25f))
                 .Add(Pillar(wide, kTop).Paint(kStone, kPale).Move(kUp * (height - kTop))));
  // The collider is one plain pillar of full width, without the ledge under the cap.
  stone.With<MeshCollider>().SetMesh(Pillar(wide, height));
}

// Around the pole's far side, and higher than one jumps: there who is too fast comes to a stop.
void AddNiche(Vec3 pole) {
  constexpr float kWide = 1.5f;
  // Offsets from the pole, but y is the height of the stone. The lowest, 5.2, still stands 0.9
  // above the pole's top at 4.3. No stone has a z above 0.2, which leaves the side of the rock
  // open.
  constexpr Vec3 kStones[] = {
      {0, 6.4f, -1.75f}, {-1.5f, 5.8f, -1.1f}, {1.5f, 6, -1.1f}, {-1.8f, 5.2f, 0.2f}, {1.8f, 5.4f, 0.2f}};
  for (const Vec3 stone : kStones) AddStone(kNiche, pole + Flat(stone), kWide, stone.y);
}

void AddField(int field) {
  // The box hangs from y = 0 downwards: its centre is at -3 and its height is 6, so the field's
  // surface is the zero from which rocks and pole are measured.
  constexpr Vec3 kSize{kWidth, 6, kDepth};
  constexpr float kKerb = 0.4f;  // where to jump
  const float bank = Bank(field);
  // The middle part gives up a kerb's depth at both ends, 24 - 0.8 = 23.2, and the kerbs fill
  // exactly that, so the mesh is as deep as its single collider. Odd and even fields differ in
  // shade.
  MeshData ground = Shapes::Box({kWidth, kSize.y, kDepth - 2 * kKerb}, 0).Paint(field % 2 ? kOtherBlack : kBlack);
  for (const float side : {-1.0f, 1.0f})
    ground.Add(Shapes::Box({kWidth, kSize.y, kKerb}, 0).Paint(kStone).Move({0, 0, side * (kDepth - kKerb) / 2}));
  auto& body = Add<MeshRenderer>("Field", {.at = {0, -kSize.y / 2, bank - kDepth / 2}});
  body.Show(ground.WrapTexture(4)).SetMaterial(Material::Tiled(Ground::Rock));
  body.With<BoxCollider>().SetSize(kSize);
  // The y of a rock counts from the bank away from home, hence the minus: in field 1, with its
  // bank at -28.5, the middle rock stands at z = -38.
  for (const Vec2 rock : kRocks) AddStone("Rock", {rock.x, 0, bank - rock.y}, kRockWide, kRockHeight);
  AddStone("Pole", {kPole.x, 0, bank - kPole.y}, kPoleWide, kPoleHeight);
  AddNiche({kPole.x, 0, bank - kPole.y});
}

void AddRiver(int field) {
  // A river lies on the home side of its field's bank, so its middle is half a width towards home.
  // River 1 is 4.5 wide and centred on -28.5 + 2.25 = -26.25, reaching up to the end of field 0 at
  // -24.
  const float wide = kFields[static_cast<std::size_t>(field)].river, z = Bank(field) + wide / 2;
  const Inside inside(AddLava("River", {0, kLavaAt, z}, {kWidth, 6, wide}, {0.05f, 0.01f}));
  Add<Particles>("Sparks", {.effect = "lava-sparks", .plays = true});
  Add<AudioSource>("Hum", {.clip = "lava", .loop = true, .playing = true, .minDistance = 6, .maxDistance = 30});
}

// --- Walls ---

// A row of columns along x, none as high as the next.
MeshData Columns(float length, float height, int seed) {
  MeshData row;
  // Rounding up and then dividing again makes the columns fill the length exactly: 24 metres take
  // 13 columns of about 1.85 instead of 12.6 of 1.9.
  const int count = static_cast<int>(std::ceil(length / kColumn));
  const float wide = length / static_cast<float>(count);
  for (int i = 0; i < count; ++i) {
    // A repeatable scatter from 0 to 1 in tenths, so a row looks the same on each start. It adds
    // up to 3 metres of height and shifts a column by at most 0.25 in depth; a caller's height is
    // therefore the lowest a column can be.
    const auto step = static_cast<float>((i * 7 + seed * 5 + i * i * 3) % 11) / 10;
    row.Add(Pillar(wide * 1.02f, height + 3 * step)
                .Paint(kGlow.Darker(0.2f), i % 2 ? kStone.Darker(0.35f) : kStone.Darker(0.28f))
                .Move({(static_cast<float>(i) + 0.5f) * wide - length / 2, 0, 0.5f * (step - 0.5f)}));
  }
  return row;
}

// Only to be looked at: it has no collider, so wherever a player could reach a row, an AddWall or
// AddBlock has to stop him.
void AddColumns(Vec3 at, float yaw, float length, float height, int seed) {
  Add<MeshRenderer>("Columns", {.at = at, .turn = {0, yaw, 0}}).Show(Columns(length, height, seed));
}

// Out of notches in the canyon's sides, where the rivers come from: ever wider down to a glowing pool.
void AddFall(float side, int field) {
  constexpr float kNotch = 0.45f;  // of the river's width
  // Listed from the pool upwards. The first point lies below the lava's surface at -0.5, which
  // hides the lower edge, and the last runs back into the notch.
  constexpr struct {
    float out, height, wide;  // from the wall, and a share of the river's width
  } kWay[] = {{-0.7f, -1, 1.05f}, {-0.25f, 1.5f, 0.8f}, {0.1f, 4, 0.58f}, {0.5f, 5.6f, 0.47f}, {2.4f, 6, kNotch}};
  const float river = kFields[static_cast<std::size_t>(field)].river, z = Bank(field) + river / 2;
  // A corner of the sheet at point i, with across as -1 or 1 for its two edges. Texture
  // coordinates are in metres over kPlates, and subtracting out lets the pattern run on where the
  // lava flows almost level, from 0.5 to 2.4, instead of being stretched.
  const auto corner = [&](std::size_t i, float across) {
    const auto& point = kWay[i];
    return Vertex{{side * (kWidth / 2 + point.out), point.height, z + across * point.wide * river / 2},
                  {-side, 0, 0},
                  Colours::White,
                  Vec2(across * point.wide * river / 2, point.height - point.out) / Lava::kPlates};
  };
  MeshData lava;
  // The edges swap with the side, as mirroring x would otherwise reverse the winding and turn the
  // sheet away from the canyon.
  for (std::size_t i = 0; i + 1 < std::size(kWay); ++i)
    lava.AddQuad(corner(i, -side), corner(i, side), corner(i + 1, side), corner(i + 1, -side));
  Add<MeshRenderer>("Fall").Show(lava).SetMaterial(Lava::Look({0, 0.16f})).SetCastsShadow(false);
  // Lifted 0.04 over the river's surface, as two faces at the same height would flicker.
  auto& pool = Add<MeshRenderer>("Pool", {.at = {side * (kWidth / 2 - 0.4f), kLavaAt + 0.04f, z}});
  pool.Show(Shapes::Disc(river * 0.48f, 14).Scale({0.45f, 1, 1}), Colours::Amber).SetCastsShadow(false);
  pool.Values().Set(Property::Glow, 1);
  // Columns fill what the notch leaves open, plus a metre at the outer end. For a river of 12 the
  // notch reaches 2.7 from the middle; beside is 4.3 and middle 4.85, so each row spans 2.7 to 7,
  // a metre past the bank at 6.
  const float beside = (river * (1 - kNotch) + 2) / 2, middle = (river * kNotch + beside) / 2;
  for (const float way : {-1.0f, 1.0f})
    AddColumns({side * (kWidth / 2 + 1.5f), 0, z + way * middle}, -90 * side, beside, 7, field);
}

void AddCanyon() {
  for (const float side : {-1.0f, 1.0f}) {
    const float wall = side * (kWidth / 2 + 0.9f);
    for (int field = 0; field < kFieldCount; ++field) {
      AddColumns({wall, -1, Bank(field) - kDepth / 2}, -90 * side, kDepth, 6 + static_cast<float>(field % 3), field);
      // Field 0 has a river of width 0 and gets no fall.
      if (field > 0) AddFall(side, field);
    }
    // The real limit of the course is at x = 20. The columns stand behind it, so their uneven
    // faces cannot catch anyone who runs along the side.
    AddWall("Side", {side * kWidth / 2, -6, LastBank()}, {side * (kWidth / 2 + 2), kSky, kStairs});
    AddBlock("Behind the columns", {side * (kWidth / 2 + 1.4f), -2, LastBank()},
             {side * (kWidth / 2 + 3), 5.4f, kStairs}, kStone.Darker(0.4f));
    // Beside the stairs, up to the terrace.
    const float middle = side * (kWidth / 2 + kHalfTerrace) / 2, length = kHalfTerrace - kWidth / 2;
    // Two rows, in front of the shoulder and before the terrace's edge, each half a metre longer
    // at both ends than the gap of 14 between stairs and side wall.
    AddColumns({middle, 0, kStairs - 0.6f}, 0, length + 1, 3, 2);
    AddColumns({middle, 0, kEdge - 1}, 0, length + 1, kTerrace + 0.2f, 5);
    AddBlock("Shoulder", {side * kWidth / 2, -1, kStairs}, {side * kHalfTerrace, kTerrace - 1, kEdge},
             kStone.Darker(0.3f));
    // Fills all the room beside the stairs from the shore to just before the terrace, up to kSky,
    // so the stairs are the way up and nobody drops onto the shoulder.
    AddWall("Parapet", {side * kWidth / 2, 0, 0}, {side * kHalfTerrace, kSky, kEdge - 0.2f});
    AddColumns({side * (kHalfTerrace + 0.5f), 0, (kEdge + kEnd) / 2}, -90 * side, kEnd - kEdge + 4, kTerrace + 4, 3);
    AddWall("Side", {side * kHalfTerrace, 0, kEdge - 2}, {side * (kHalfTerrace + 2), kSky, kEnd + 2});
  }
  // Turned by 180 degrees, as this row is looked at from the other direction than the one at the
  // far end.
  AddColumns({0, 0, kEnd + 0.8f}, 180, 2 * kHalfTerrace + 4, kTerrace + 5, 1);
  AddWall("Back", {-kHalfTerrace, 0, kEnd}, {kHalfTerrace, kSky, kEnd + 2});
  AddColumns({0, -1, LastBank() - 0.8f}, 0, kWidth + 4, 5, 4);
  AddWall("Front", {-kWidth / 2, -6, LastBank() - 2}, {kWidth / 2, kSky, LastBank()});
}

void AddCrystal(Vec3 at, float size, Colour colour) {
  MeshData crystal;
  // One tall gem that leans by 4 degrees and two shorter ones that lean by 28, spread unevenly
  // around it.
  for (const float turn : {0.0f, 130.0f, 240.0f})
    crystal.Add(
        Shapes::Gem(0.34f, turn == 0 ? 2.6f : 1.7f, 6).Move({0, 0.8f, 0}).Turn({turn == 0 ? 4.0f : 28.0f, turn, 0}));
  crystal.Paint(Colours::Silver, Colours::White);
  // The turn is worked out from the position, so clusters differ from each other and yet stay the
  // same on each start.
  auto& cluster = Add<MeshRenderer>("Crystal", {.at = at, .turn = {0, at.x * 40 + at.z * 7, 0}, .scale = Vec3(size)});
  cluster.Show(crystal, colour).Values().Set(Property::Glow, 0.75f);
}

// Beside the stairs, where nobody gets; and at both ends of each bank, in the colour of what lives behind it.
void AddCrystals() {
  // x, y and z of a cluster, then its size in w. x is mirrored for the other side.
  constexpr Vec4 kBesideStairs[] = {{21.5f, 3.6f, 9, 1.5f},
                                    {24.8f, 3.4f, 7.6f, 1.1f},
                                    {30, 3.6f, 8.8f, 1.7f},
                                    {21.6f, 3, 3.4f, 1.2f},
                                    {27.5f, 3.3f, 5, 1.3f}};
  for (const float side : {-1.0f, 1.0f}) {
    for (const Vec4& place : kBesideStairs) AddCrystal({side * place.x, place.y, place.z}, place.w, Colours::Violet);
    for (int field = 0; field < kFieldCount; ++field) {
      const auto tier = static_cast<CollectibleRarityEnum>(kFields[static_cast<std::size_t>(field)].tier);
      constexpr float kSize = 2;
      AddCrystal({side * (kWidth / 2 + 0.8f), -0.2f, Bank(field) - 1.6f}, kSize,
                 CollectibleRarity_SO::Of(tier).m_rarityColor);  // nobody who runs along the wall is stopped
    }
  }
}

// --- Stairs ---

void AddStairs() {
  constexpr int kSteps = 16;
  // A rise of 4 / 16 = 0.25 over a tread of 8 / 16 = 0.5. Each step is a box from the ground up to
  // its own height, and the last one ends level with the terrace.
  constexpr float kRise = kTerrace / kSteps, kTread = (kEdge - kStairs) / kSteps;
  MeshData steps;
  for (int i = 0; i < kSteps; ++i) {
    const float height = kRise * static_cast<float>(i + 1);
    steps.Add(Shapes::Box({kWidth, height, kTread + 0.05f}, 0.02f)
                  .Paint(kStone.Darker(0.1f), i % 2 ? kStone : kStone.Lighter(0.12f))
                  .Move({0, height / 2, kStairs + kTread * (static_cast<float>(i) + 0.5f)}));
  }
  steps.Add(Shapes::Box({kWidth, 0.06f, 0.5f}, 0.02f).Paint(kPale).Move({0, kTerrace, kEdge + 0.2f}));
  Add<MeshRenderer>("Stairs").Show(steps);
  // He runs over their edges: no step shakes the picture.
  const Vec3 way{0, kTerrace, kEdge - kStairs};
  // 4 up over 8 along gives about 26.6 degrees. The turn is negative because a positive one about
  // x would tip the far end down.
  const float slope = std::atan2(way.y, way.z) * kDegrees;
  // The box is 1 thick and its centre is lowered by half of that, so its upper face, not its
  // middle, runs from the foot of the stairs to the terrace's edge.
  Add<BoxCollider>("Ramp", {.at = {0, kTerrace / 2, (kStairs + kEdge) / 2},
                            .turn = {-slope, 0, 0},
                            .size = {kWidth, 1, Length(way)},
                            .centre = {0, -0.5f, 0}});
}

// --- The volcano ---

// With every tide.
class Eruption : public Component {
 protected:
  // Needs Particles on the same object, and g_lava has to exist by the time this wakes.
  void Wake() override {
    g_lava->OnLavaRise.Add(*this, [this] { Get<Particles>().Play(); });
  }
};

void AddVolcano() {
  constexpr float kFoot = 74;  // how wide it stands
  // The near edge of the foot ends 6 metres behind the last bank. The object is sunk by 2, which
  // buries the cone's rim.
  const Inside inside(AddObject("Volcano", {.at = {0, -2, LastBank() - kFoot - 6}}));
  // Radius and height, from the foot up. The streams follow the same points, so a change here
  // bends both.
  const std::vector<Vec2> flank{{kFoot, 0}, {49, 13}, {29, 32}, {14, 53}, {10, 59}};
  std::vector<Vec2> profile = flank;
  // The profile turns inwards and down behind the rim at 59, which makes the crater. The lava disc
  // at 57.6 has a radius of 8, about that of the crater at this height.
  profile.insert(profile.end(), {{7, 57}, {0, 55}});
  Add<MeshRenderer>("Cone")
      .Show(Shapes::Lathe(profile, 14).Facet().Paint(kBlack, kStone.Darker(0.2f)))
      .SetCastsShadow(false);
  // Streams down to the canyon.
  constexpr struct {
    float angle, wide;
    // The lower end of a stream as an index into flank: 0 runs to the foot, 2 stops at a height of
    // 32. All of them reach up to the rim.
    std::size_t from;  // of the flank
  } kStreams[] = {{-21, 3.5f, 1}, {4, 6, 0}, {24, 2.5f, 2}};
  MeshData lava = Shapes::Disc(8, 12).Move({0, 57.6f, 0});
  for (const auto& stream : kStreams)
    for (std::size_t i = stream.from; i + 1 < flank.size(); ++i) {
      const auto corner = [&](Vec2 point, float side) {
        // Wider the lower it gets: the stream of 6 is about 3.2 across at the rim and 10.3 at the
        // foot. The offsets of 0.4 and 0.8 below keep it in front of the cone's surface.
        const float half = stream.wide * (0.5f + 0.02f * (61 - point.y)) / 2 * side;
        return Vertex{Yaw(stream.angle) * Vec3(half, point.y + 0.4f, point.x + 0.8f), kForward, Colours::White,
                      Vec2(half, point.y) / Lava::kPlates};
      };
      lava.AddQuad(corner(flank[i], -1), corner(flank[i], 1), corner(flank[i + 1], 1), corner(flank[i + 1], -1));
    }
  Add<MeshRenderer>("Streams").Show(lava).SetMaterial(Lava::Look({0, 0.1f})).SetCastsShadow(false);
  Add<Particles>("Smoke", {.effect = "volcano", .at = {0, flank.back().y, 0}, .plays = true});
  Add<Particles>("Eruption", {.effect = "eruption", .at = {0, flank.back().y, 0}}).With<Eruption>();
}

}  // namespace

// Takes 0 to kFieldCount - 1. Each earlier field counts with its river and its depth, then comes
// the river of this one: Bank(1) = -24 - 4.5 = -28.5, Bank(2) = -52.5 - 6 = -58.5.
float Bank(int field) {
  float z = 0;
  for (int i = 0; i < field; ++i) z -= kFields[static_cast<std::size_t>(i)].river + kDepth;
  return z - kFields[static_cast<std::size_t>(field)].river;
}

int FieldAt(float z) {
  // Searches from the far end towards home for the first bank that z has reached. At -26, in river
  // 1, the bank at -28.5 is not reached and that of field 0 is, so the answer is 0. Whatever lies
  // past the last field counts to that field.
  int field = kFieldCount - 1;
  while (field >= 0 && z > Bank(field)) --field;
  return field;
}

// Hands back the very same place when it is on land or at home, and callers compare the two to
// learn whether it was over a river. Otherwise, z = -26 becomes -23 at ground level, a metre
// inside field 0; x is kept.
Vec3 Ashore(Vec3 place) {
  constexpr float kFromWater = 1;
  const int field = FieldAt(place.z);
  const float end = field < 0 ? place.z : Bank(field) - kDepth;
  return place.z >= end ? place : Vec3(place.x, 0, end + kFromWater);
}

// Ten places in the order of kRocks, on top of the stones.
std::vector<Vec3> PlacesOn(int field) {
  std::vector<Vec3> places;
  for (const Vec2 rock : kRocks)
    for (const float side : {-0.5f, 0.5f})
      places.emplace_back(rock.x + side * kBetweenPlaces, kRockHeight, Bank(field) - rock.y);
  return places;
}

Vec3 PoleOn(int field) { return {kPole.x, kPoleHeight, Bank(field) - kPole.y}; }
Vec3 RockBeforePole(int field) { return {kRocks[2].x, kRockHeight, Bank(field) - kRocks[2].y}; }

Vec3 NextToPole(int field, Vec3 from) {
  constexpr float kAside = 3.5f;  // between the niche and the next rock
  constexpr float kBack = 2.2f, kFront = 1.2f;
  // Positive past is on the home side of the pole, negative behind it.
  const float past = from.z - PoleOn(field).z, side = from.x - kPole.x;
  // Whoever is before the pole, far enough aside or already off the ground can head for the rock
  // directly.
  if (past > kFront || std::abs(side) > kAside + 1 || from.y > 1) return RockBeforePole(field);
  // Two legs around the niche. In field 0 the pole is at z = -13: from (1, 0, -17) the first goal
  // is (3.5, 0, -15.2), beside the niche. From there it is (3.5, 0, -11.3), where past is 1.7 and
  // the rock becomes the goal.
  const float z = past < -kBack - 0.5f && std::abs(side) < kAside - 0.5f ? -kBack : kFront + 0.5f;
  return {kPole.x + std::copysign(kAside, side), 0, PoleOn(field).z + z};
}

MeshRenderer& AddLava(const char* name, Vec3 at, Vec3 size, Vec2 drift) {
  // at is the surface, so mesh and collider both hang half their height below it. They have to be
  // moved together, or the deadly part would not match the visible one.
  const Vec3 middle = kUp * (-size.y / 2);
  auto& lava = Add<MeshRenderer>(name, {.at = at});
  lava.Show(Shapes::Box(size, 0).WrapTexture(Lava::kPlates).Move(middle)).SetMaterial(Lava::Look(drift));
  lava.SetCastsShadow(false);
  lava.object().SetTag(kKillingTags.front());
  auto& body = lava.With<BoxCollider>();
  body.SetSize(size);
  body.SetCentre(middle);
  // As a trigger it lets bodies sink in instead of carrying them like ground.
  body.SetTrigger();
  return lava;
}

void AddGround() {
  // Reaches a metre in under the stairs, so no gap shows at their foot.
  AddBlock("Shore", {-kHalfTerrace, -6, 0}, {kHalfTerrace, 0, kStairs + 1}, kStone);
  AddBlock("Terrace", {-kHalfTerrace, -1, kEdge}, {kHalfTerrace, kTerrace, kEnd}, kStone);
  AddStairs();
  for (int field = 0; field < kFieldCount; ++field) {
    AddField(field);
    // Field 0 joins the shore directly, with no river before it.
    if (field > 0) AddRiver(field);
  }
}

void AddScenery() {
  AddCanyon();
  AddCrystals();
  AddVolcano();
}

}  // namespace lava_land
