/*
 * Builds the place where blocks are kicked: a paved yard, a lane of coloured fields towards
 * negative z, hedges, signs, a volcano and one wave for each field. The list of zones drives it. A
 * zone's m_zPos is the far end of its field and the near end of the next, so the zones have to
 * come in order of falling z, and there must be at least one. Marks, words and trees are placed
 * from these same ends, so moving a zone moves all that belongs to it.
 */
#include "games/kick_a_block/KickLawn.h"

#include "characters/KillingTags.h"
#include "characters/Layers.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/waves/GTS_TsunamiPool.h"
#include "games/kick_a_block/KickBlockZone.h"
#include "props/course/Sea.h"
#include "ui/CollectibleRarity_SO.h"

namespace lawn {
namespace {

constexpr float kEdge = 2;  // of the ground, outside the hedges
constexpr float kThick = 3;
constexpr float kYardEnd = 45;
constexpr Colour kPaving = Colour::Hex(0xFBE8D3), kHedge = Colour::Hex(0x4FA84A);
const Colour kSunny = Colour::Hex(0x2F7DE8), kRosy = Colour::Hex(0xFFD3DF);

float End() { return KickBlockZone::All().back().m_zPos; }

void AddSlab(const char* name, Vec3 size, Vec3 top, Colour colour, Ground ground) {
  // The point given is the middle of the upper face, so the box is centred half its height below
  // it. The surface one walks on thus lies at the given height, however thick the slab.
  auto& slab = Add<MeshRenderer>(name, {.at = top - kUp * (size.y / 2)});
  slab.Show(Shapes::Box(size, 0).WrapTexture(4), colour).SetMaterial(Material::Tiled(ground));
  slab.With<BoxCollider>().SetSize(size);
}

// What lies on the ground lies a little above it, and more so far out, where the depths of a picture are coarse.
float Above(float z) { return 0.03f + std::max(-z, 0.0f) * 0.0008f; }

void AddMark(Vec3 at, Vec2 size, Colour colour = Colours::White) {
  // The box is 0.03 high and centred 0.015 below Above(), so its top lies exactly there: 0.03 over
  // the ground in the yard, and 0.11 at z = -100.
  Add<MeshRenderer>("Mark", {.at = at + kUp * (Above(at.z) - 0.015f)})
      .Show(Shapes::Box({size.x, 0.03f, size.y}, 0), colour)
      .SetCastsShadow(false);
}

// Nobody gets over it, though it looks as if; cameras see through the upper part.
void AddHedge(Vec3 from, Vec3 to, Colour colour) {
  constexpr float kHigh = 0.9f, kWide = 0.8f;
  const Vec3 way = to - from;
  const float length = Length(way);
  auto& hedge = Add<MeshRenderer>("Hedge", {.at = (from + to) * 0.5f + kUp * (kHigh / 2)});
  hedge.transform().LookAlong(way);
  // The length runs along z, which LookAlong() has turned towards the far end. The extra width
  // makes the hedge reach 0.4 beyond both ends, so that two of them meeting at a corner fill it.
  hedge.Show(Shapes::Box({kWide, kHigh, length + kWide}, 0.25f).Paint(Colours::Silver, Colours::White), colour);
  hedge.object().SetLayer(kCharacterLayer);
  auto& wall = hedge.With<BoxCollider>();
  wall.SetSize({kWide, 12, length + kWide});
  // Counted from the hedge's own middle, 0.45 above the ground. The wall is 12 high and so reaches
  // from -0.05 to 11.95, though the hedge ends at 0.9.
  wall.SetCentre(kUp * 5.5f);
}

// Balls on sticks: the trees of this place.
void AddTree(Vec3 at, Colour colour, float size) {
  // Made once and shared: trees differ by the colour and scale of their renderers, not by their
  // mesh.
  static const MeshRef tree =
      Mesh::Make(MeshData(Shapes::Cylinder(0.13f, 1.7f, 0.02f, 7).Paint(Colours::Stone).Move(kUp * 0.85f))
                     .Add(Shapes::Sphere(0.95f, 10).Paint(Colours::Silver, Colours::White).Move(kUp * 2.2f))
                     .Add(Shapes::Sphere(0.55f, 8).Paint(Colours::Silver, Colours::White).Move(kUp * 3.4f)));
  Add<MeshRenderer>("Tree", {.at = at, .scale = Vec3(size)}).Show(tree, colour);
}

// What it gives, for whoever looks out from the start.
void AddWords(const KickBlockZone& field, int tier, float near) {
  const CollectibleRarity_SO& rarity = CollectibleRarity_SO::Of(static_cast<CollectibleRarityEnum>(tier));
  const float depth = near - field.m_zPos, middle = (near + field.m_zPos) / 2;
  constexpr Vec2 kWord{1000, 280};
  // The narrower of two limits counts, the lane's width or the field's depth, and is then halved.
  // Where depth decides, a field 20 deep gives 0.009, and the word, 280 high and stretched 4.5
  // times, covers about 11.3 of the 20.
  const float unit = std::min(2 * kHalfWidth / kWord.x - 0.002f, depth * 0.0009f) / 2;  // a whole one fits the picture
  auto& word =
      Add<WorldCanvas>("Tier", {.at = {0, Above(middle) + 0.02f, middle}, .turn = {90, 180, 0}, .size = kWord}, [&] {
        Add<Text>({.size = kWord,
                   .text = rarity.Rarity,
                   .textSize = 190,
                   .colour = Colours::White,
                   .outline = 14,
                   .outlineColour = field.ground.Darker(0.35f)});
      });
  constexpr float kLong = 4.5f;  // like words on roads, which are read from far away
  word.transform().SetLocalScale({unit, kLong * unit, unit});
  const Inside board(AddObject("Board", {.at = {-kHalfWidth - 1.2f, 2.4f, field.m_zPos}}));
  Add<MeshRenderer>("Wood").Show(Shapes::Box({3.7f, 1.9f, 0.2f}, 0.08f), Colours::Brown);
  // The yaw turns the offset too, so each plate lies on its own side of the wood, 0.02 off its
  // face, and doesn't flicker into it.
  for (const float front : {0.0f, 180.0f})  // for who kicks, and for who runs home
    Add<WorldCanvas>(
        "Metres", {.at = Yaw(front) * Vec3(0, 0, -0.12f), .turn = {0, front, 0}, .size = {260, 130}, .unit = 0.0135f},
        [&] {
          Add<Image>({.at = At::Fill(), .colour = Colours::Navy, .box = {.round = 20}});
          Add<Text>({.text = fmt::format("{:.0f} m", -field.m_zPos), .textSize = 76});
        });
}

// Squares to hop over on the way to the lawn, in the colours of its fields.
void AddHopscotch() {
  // One row for each zone, 1.7 apart, with one square and two by turns.
  float z = kBasesAt - 5;
  bool two = false;
  for (const KickBlockZone& field : KickBlockZone::All()) {
    for (const float x : two ? std::vector{-0.85f, 0.85f} : std::vector{0.0f}) {
      AddMark({x, 0, z}, Vec2(1.6f));
      // Smaller and 0.01 higher than the white square, which is left showing as a border 0.1 wide.
      AddMark({x, 0.01f, z}, Vec2(1.4f), field.ground);
    }
    z -= 1.7f;
    two = !two;
  }
}

void AddField(const KickBlockZone& field, int tier, float near) {
  // The near end has to have the greater z, or the depth would be negative. A field from -20 to
  // -50 is 30 deep, with its middle at -35.
  const float far = field.m_zPos, depth = near - far, middle = (near + far) / 2;
  AddSlab("Field", {2 * (kHalfWidth + kEdge), kThick, depth}, {0, 0, middle}, field.ground, Ground::Grass);
  AddMark({0, 0, far}, {2 * kHalfWidth, 0.4f});
  AddWords(field, tier, near);
  const Colour dark = field.ground.Darker(0.18f);
  for (const float side : {-1.0f, 1.0f}) {
    AddHedge({side * (kHalfWidth + 0.4f), 0, near}, {side * (kHalfWidth + 0.4f), 0, far}, dark);
    // The first tree stands 8 into the field, the others 22 apart: a field from 0 to -50 has them
    // at -8 and -30. One no deeper than 8 gets none. The sine varies their size between 0.8 and
    // 1.2, the same on every run.
    for (float z = near - 8; z > far; z -= 22)
      AddTree({side * (kHalfWidth + 1.5f), 0, z}, dark, 1 + 0.2f * std::sin(z));
  }
}

void AddVolcano() {
  const Inside inside(AddObject("Volcano", {.at = kVolcano, .scale = {0.92f, 0.8f, 0.92f}}));
  const auto cone = [](const std::vector<Vec2>& side, Colour low, Colour high) {
    return Shapes::Lathe(side, 18).Facet().Paint(low, high);
  };
  Add<MeshRenderer>("Mountain")
      .Show(cone({{120, 0}, {84, 16}, {52, 46}, {30, 82}, {19, 104}, {13, 100}, {0, 96}}, Colour::Hex(0x6A5AA8),
                 Colour::Hex(0xC79BD8)))
      .SetCastsShadow(false);
  // At this height the crater is less than 10 in radius, so a disc of 15 runs into the rock and
  // its edge stays hidden.
  auto& lava = Add<MeshRenderer>("Lava", {.at = {0, 99, 0}});
  lava.Show(Shapes::Disc(15, 18), Colours::Orange).SetCastsShadow(false);
  lava.Values().Set(Property::Glow, 1);
  for (int i = 0; i < 3; ++i) {
    auto& stream = Add<MeshRenderer>("Stream", {.turn = {0, -28 + 30 * static_cast<float>(i), 0}});
    stream.Show(Shapes::Box({5, 44, 1}, 0.4f).Turn(Vec3{-24, 0, 0}).Move({0, 84, 28}), Colours::Orange)
        .SetCastsShadow(false);
    stream.Values().Set(Property::Glow, 1);
  }
}

}  // namespace

Surroundings Day() {
  return {
      .sky = {.top = kSunny, .horizon = kRosy, .bottom = kRosy}, .fog = kRosy, .fogDensity = 0.0019f, .farthest = 650};
}

// Fog density and range are the same as by day, so only colours have to change between the two.
Surroundings Eruption() {
  const Colour glow = Colour::Hex(0xFF9A6B);
  return {.sky = {.top = Colour::Hex(0x6B2F6E), .horizon = glow, .bottom = glow},
          .fog = glow,
          .fogDensity = 0.0019f,
          .farthest = 650};
}

void AddGround() {
  AddSlab("Yard", {2 * kYardHalfWidth + 2, kThick, kYardEnd}, {0, 0, kYardEnd / 2}, kPaving, Ground::Slabs);
  AddMark({0, 0, 0}, {2 * kHalfWidth, 0.5f});
  AddHopscotch();
  float near = KickBlockZone::kStart;
  int tier = 0;
  for (const KickBlockZone& field : KickBlockZone::All()) {
    // The tier is the zone's place in the list and is cast to a rarity for the words, so there
    // must be a rarity for each zone.
    AddField(field, tier++, near);
    near = field.m_zPos;
  }
  const float side = kHalfWidth + 0.4f, end = End() - 0.4f, yard = kYardHalfWidth;
  AddHedge({-side, 0, end}, {side, 0, end}, KickBlockZone::All().back().ground.Darker(0.18f));
  for (const float way : {-1.0f, 1.0f}) {
    // These run from the lane's hedges out to the yard's sides, which leaves the way onto the lane
    // open between them.
    AddHedge({way * side, 0, 0.4f}, {way * yard, 0, 0.4f}, kHedge);
    AddHedge({way * yard, 0, 0.4f}, {way * yard, 0, kYardEnd - 0.4f}, kHedge);
  }
  AddHedge({-yard, 0, kYardEnd - 0.4f}, {yard, 0, kYardEnd - 0.4f}, kHedge);
}

void AddScenery() {
  Add<Atmosphere>("Air", Day());
  {
    const Inside far(AddObject("Far out", {.at = {0, 0, -170}}));
    // The slabs reach down to -3, so the sea at -1.6 meets their sides and their undersides don't
    // show.
    Add<Sea>("Sea", {.height = -1.6f});
  }
  AddVolcano();
  for (const float side : {-1.0f, 1.0f})
    for (const float x : {21.5f, 25.5f, 29.5f, 33.5f})
      AddTree({side * x, 0, 1.9f}, kHedge, 1 + 0.15f * std::sin(x * 3));
  // Where one kicks: a ring to stand in, in front of a spot.
  Add<MeshRenderer>("Ring", {.at = kKickSpot + kUp * 0.03f})
      .Show(Shapes::Torus(3.3f, 0.3f, 36).Scale({1, 0.15f, 0.8f}), Colours::Usable)
      .SetCastsShadow(false);
  AddMark({kKickSpot.x, 0, 1}, {1, 1}, Colours::White);
}

void AddWaves() {
  auto& pool = Add<GTS_TsunamiPool>("Waves");
  const Inside inside(pool);
  const AsTemplate templates;
  for (const KickBlockZone& field : KickBlockZone::All()) {
    auto& wave = Add<GTS_Tsunami>("Wave");
    wave._type = field.m_tsunamiType;
    wave._speed = field.m_tsunamiSpeed;
    wave.object().SetTag(kKillingTags.front());
    auto& body = wave.With<BoxCollider>();
    // Wider than the lane by 2 on either side, so nobody gets round it. Centred 4 up, its 8 in
    // height stand on the ground.
    body.SetSize({2 * (kHalfWidth + kEdge), 8, 6});
    body.SetCentre({0, 4, -2});  // so deep that it passes nobody by within a long frame
    body.SetTrigger();
    const Inside below(wave);
    auto& look = Add<Figure>("Look", {.model = "laughing-wave"});
    look.With<ClipPlayer>().Use("laugh");
    look.Values().Set(Property::Glow, 0.6f);  // the sun is behind it
    Add<Particles>("Spray", {.effect = "spray", .at = {0, 8.5f, 2}, .plays = true});
    // The faster the wave, the higher its roar: a speed of 70 gives a pitch of 1.8.
    wave.m_source = Add<AudioSource>("Roar", {.clip = "tsunami",
                                              .pitch = 0.8f + field.m_tsunamiSpeed / 70,
                                              .loop = true,
                                              .playing = true,
                                              .minDistance = 25,
                                              .maxDistance = 160});
    // The list is filled in the order of the zones, so a zone's index finds its wave.
    pool._listTsunami.emplace_back(wave);
  }
}

}  // namespace lawn
