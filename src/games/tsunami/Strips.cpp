/*
 * Builds the way out and the tunnel beside it, both from the same lengths in Strips, so that doors
 * and ditches meet. Strips::Build goes outwards strip by strip and lays a ditch, the ground behind
 * it, a zone for creatures and slowing sand. GlassTunnel::Build sinks a floor to the level of the
 * ditches, then adds the way in, walls, doors and glass. Its coordinates fit only if its frame is
 * that of the strips.
 */
#include "games/tsunami/Strips.h"

#include "characters/Layers.h"
#include "characters/Visitors.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"

namespace {

constexpr float kGround = 2.5f;    // thickness
constexpr float kWallHeight = 30;  // nobody jumps over it

// On the ground of a ditch: who is very fast would fly over it before he has seen that he needs it.
class DeepSand : public Visitors {
 public:
  static constexpr float kFastest = 16;  // metres a second

 protected:
  void Came(Collider& who) override { m_walking = who.Get<PlinthNormalMovementState>(); }
  void Went(Collider& who) override {
    // Gives back all that was taken and sets it to zero, so that the next ditch starts afresh.
    who.Get<PlinthNormalMovementState>().AddMoveSpeed(std::exchange(m_taken, 0.0f));
    m_walking = nullptr;
  }
  // Anew each time: a boost may end while he is in here.
  void Frame() override {
    if (!m_walking) return;
    // Counts from the speed he would have without the sand. At 24 it takes 8, and he walks at 16;
    // in the next frame 16 + 8 is 24 again, so nothing changes. If a boost of 6 ends, 10 + 8 = 18
    // leaves 2 to take, and he gets 6 back. This relies on AddMoveSpeed changing
    // MaxStableMoveSpeed by just that amount.
    const float speed = m_walking->MaxStableMoveSpeed + m_taken, taken = std::max(speed - kFastest, 0.0f);
    m_walking->AddMoveSpeed(std::exchange(m_taken, taken) - taken);
  }

 private:
  Ref<PlinthNormalMovementState> m_walking;  // the player's: nobody else counts
  float m_taken = 0;
};

// Keeps characters in, and lets cameras out.
BoxCollider& AddWall(const char* name, Vec3 at, Vec3 size) {
  auto& wall = Add<BoxCollider>(name, {.at = at, .size = size});
  wall.object().SetLayer(kFenceLayer);
  return wall;
}

}  // namespace

void Strips::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({settings.slope, 0, 0});
  const Colour earth = settings.earth, deep = earth.Darker(0.25f);
  MeshData look;
  for (int strip = 0; strip < kCount; ++strip) {
    // All edges are z values that fall outwards. For the first strip the ditch starts at 0, its
    // floor goes from -2 to -4, the ramp ends at -6, and the strip reaches to -20.
    const float ditch = DitchAt(strip), floor = ditch - kRamp, ramp = ditch - kDitch + kRamp, ground = ditch - kDitch;
    Lay(look, {ditch, 0}, {floor, -kDepth}, deep.Lighter(0.1f));
    Lay(look, {floor, -kDepth}, {ramp, -kDepth}, deep);
    Lay(look, {ramp, -kDepth}, {ground, 0}, deep.Lighter(0.1f));
    const Colour rarity = CollectibleRarity_SO::Of(static_cast<CollectibleRarityEnum>(strip)).m_rarityColor;
    // A little more than half of the rarity's colour. The alpha is set to 1 so that the ground
    // stays opaque.
    Lay(look, {ground, 0}, {DitchAt(strip + 1), 0}, Colour(Lerp(earth, rarity, 0.55f)).WithAlpha(1));
    AddZone(strip);
    // Reaches from the floor to 1.6 metres above the strips, so it also catches those who jump in
    // the ditch.
    auto& sand = Add<BoxCollider>(
        "Sand", {.at = {0, 0, ditch - kDitch / 2}, .size = {kWidth, 2 * kDepth, kDitch}, .trigger = true});
    sand.With<DeepSand>();
  }
  With<MeshRenderer>().Show(std::move(look.WrapTexture(4))).SetMaterial(Material::Tiled(Ground::Sand));
  // There is no wall on the right: that side is closed by GlassTunnel::AddWalls.
  AddWall("Left", {-kWidth / 2 - 0.2f, kWallHeight / 2 - kDepth, End() / 2}, {0.4f, kWallHeight, -End()});
  AddWall("End", {0, kWallHeight / 2 - kDepth, End() - 0.2f}, {kWidth, kWallHeight, 0.4f});
}

// The ground between two points of its side view: z and height, from home outwards.
void Strips::Lay(MeshData& look, Vec2 from, Vec2 to, Colour colour) {
  const Vec2 way = to - from;
  // Outwards is -z, hence the minus: level ground gets an angle of 0, and the way down from {0, 0}
  // to {-2, -1.6} gets about -38.7 degrees and a length of 2.56.
  const Vec3 size{kWidth, kGround, glm::length(way)}, turn{std::atan2(way.y, -way.x) * kDegrees, 0, 0};
  // Half the thickness is taken off along the box's own up, not the world's, so that its top runs
  // through both points and neighbours meet without a step.
  const Vec3 at = Vec3(0, (from.y + to.y) / 2, (from.x + to.x) / 2) - Euler(turn) * kUp * (kGround / 2);
  look.Add(Shapes::Box(size, 0).Paint(colour).Turn(turn).Move(at));
  Add<BoxCollider>("Ground", {.at = at, .turn = turn, .size = size});
}

// Creatures lie beyond the ramp. Whoever waits for them stands right before it, on the floor of the ditch.
void Strips::AddZone(int strip) {
  const float ditch = DitchAt(strip), foot = ditch - kDitch + kRamp, end = DitchAt(strip + 1);
  auto& zone = Add<TsunamiSpawnZone>("Zone", {.at = {0, 0, (ditch + end) / 2}});
  zone.m_rarity = &CollectibleRarity_SO::Of(static_cast<CollectibleRarityEnum>(strip));
  zone.m_spawnLimit = strip < kCount - 1 ? kOnEach : kOnLast;
  auto& air = zone.With<BoxCollider>();
  // Covers ditch and strip together, so that zones follow each other without a gap. The air starts
  // at the floor of the ditch and ends 6.4 metres above the strip.
  air.SetSize({kWidth, 8, ditch - end});
  air.SetCentre({0, 4 - kDepth, 0});
  air.SetTrigger();
  zone.m_box = zone.With<TriggerRelay>();
  // Starts at the foot of the ramp, two metres before the strip: for the first one it reaches from
  // -4 to -20. Its top is level with the strip.
  auto& ground = Add<BoxCollider>(
      "Place for creatures", {.at = {0, -0.1f, (foot + end) / 2}, .size = {kWidth, 0.2f, foot - end}, .trigger = true});
  zone.m_zone = ground;
  m_zones.emplace_back(zone);

  // On the ramp, where one sees it from before the ditch. The picture is narrow there.
  const float steep = std::atan2(kDepth, kRamp) * kDegrees;
  // Lies in the middle of the ramp and as steep as it; the small offsets lift it off the ground,
  // which would otherwise flicker through or hide it.
  Add<WorldCanvas>(
      "Name",
      {.at = {0, -kDepth / 2 + 0.05f, foot - kRamp / 2 + 0.04f}, .turn = {90 - steep, 180, 0}, .size = {600, 220}},
      [&] {
        Add<Text>(
            {.text = zone.m_rarity->Rarity, .textSize = 78, .colour = zone.m_rarity->m_rarityColor.Lighter(0.2f)});
      });
}

// --- The tunnel ---

void GlassTunnel::Build(const Settings& settings) {
  // Ends at the far edge of the last ditch with a door: the fifth begins at -92, so the tunnel is
  // 98 metres long.
  constexpr float kLength = -Strips::DitchAt(kWaysOut - 1) + Strips::kDitch, kMiddle = kFrom + kWidth / 2;
  constexpr Vec3 kFloor{kWidth, 1, kLength};
  const Vec3 at{kMiddle, -Strips::kDepth - 0.5f, -kLength / 2};
  auto& floor = Add<BoxCollider>("Floor", {.at = at, .size = kFloor});
  floor.With<MeshRenderer>()
      .Show(Shapes::Box(kFloor, 0).WrapTexture(4), Colours::Violet.Lighter(0.4f))
      .SetMaterial(Material::Tiled(Ground::Slabs));

  // The entrance is given in the world, but the ramp is built in this frame, which may be tilted.
  // The ramp ends at the door, at z = 0.
  const Vec3 from = transform().ToLocal(settings.entrance), to{kMiddle, -Strips::kDepth, 0}, way = to - from;
  const Vec3 turn{std::atan2(way.y, -way.z) * kDegrees, 0, 0}, size{kWidth, 1, Length(way)};
  auto& ramp =
      Add<BoxCollider>("Way in", {.at = (from + to) * 0.5f - Euler(turn) * kUp * 0.5f, .turn = turn, .size = size});
  ramp.With<MeshRenderer>()
      .Show(Shapes::Box(size, 0).WrapTexture(4), Colours::Violet.Lighter(0.4f))
      .SetMaterial(Material::Tiled(Ground::Slabs));
  constexpr float kDoor = 3;
  AddDoor({kMiddle, -Strips::kDepth + kDoor / 2, 0}, {kWidth, kDoor, 0.25f});
  AddWall("Over the door", {kMiddle, -Strips::kDepth + kDoor + kWallHeight / 2, 0}, {kWidth, kWallHeight, 0.25f});
  AddWalls();
  AddGlass();
}

void GlassTunnel::AddDoor(Vec3 at, Vec3 size) {
  auto& door = Add<BoxCollider>("Door", {.at = at, .size = size});
  door.With<MeshRenderer>().Show(Shapes::Box(size, 0.04f), Colours::Gold.WithAlpha(0.75f)).SetCastsShadow(false);
  // The door of the way in comes first, because Build adds it before the walls; that of ditch i
  // follows at i + 1.
  m_doors.emplace_back(door.object());
}

// All along the strips, also beyond its end; open only where it has doors.
void GlassTunnel::AddWalls() {
  constexpr float kOver = 0.9f, kThick = 0.3f, kX = kFrom + kThick / 2;  // what is below this can be passed in a ditch
  // Hangs above the rails over the whole length. In a ditch this leaves 1.6 + 0.9 = 2.5 metres to
  // pass under it, which the gates below fill.
  AddWall("Above", {kX, kOver + kWallHeight / 2, Strips::End() / 2}, {kThick, kWallHeight, -Strips::End()});
  MeshData rail;
  for (int strip = 0; strip < Strips::kCount; ++strip) {
    const float ditch = Strips::DitchAt(strip), end = Strips::DitchAt(strip + 1), ground = ditch - Strips::kDitch;
    const Vec3 size{kThick, kOver, ground - end}, at{kX, kOver / 2, (ground + end) / 2};
    AddWall("Rail", at, size);
    rail.Add(Shapes::Box(size, 0.05f).Move(at));
    const Vec3 gate{kThick, kOver + Strips::kDepth, Strips::kDitch};
    const Vec3 before{kX, (kOver - Strips::kDepth) / 2, ditch - Strips::kDitch / 2};
    // The first five ditches get a door, the others a fixed wall, as the tunnel doesn't reach
    // them. The cast gives both branches the same type, since AddDoor returns nothing.
    strip < kWaysOut ? AddDoor(before, gate) : static_cast<void>(AddWall("Rock", before, gate));
  }
  Add<MeshRenderer>("Rails").Show(std::move(rail), Colours::Cloud);

  constexpr float kLength = -Strips::DitchAt(kWaysOut - 1) + Strips::kDitch, kOuter = kFrom + kWidth;
  // Goes from 10 to -98, so it also guards the ramp of the way in, which lies before z = 0.
  AddWall("Outer side", {kOuter, kWallHeight / 2 - Strips::kDepth, -kLength / 2 + 5},
          {0.3f, kWallHeight, kLength + 10});
  AddWall("End", {kFrom + kWidth / 2, kWallHeight / 2 - Strips::kDepth, -kLength}, {kWidth, kWallHeight, 0.3f});
}

void GlassTunnel::AddGlass() {
  constexpr float kLength = -Strips::DitchAt(kWaysOut - 1) + Strips::kDitch, kHigh = 3.8f,
                  kEvery = 7;  // higher than eyes
  constexpr float kMiddle = kFrom + kWidth / 2;
  AddWall("Roof", {kMiddle, kHigh + 0.15f, -kLength / 2}, {kWidth, 0.3f, kLength});
  MeshData glass = Shapes::Box({kWidth, 0.1f, kLength}, 0).Move({kMiddle, kHigh, -kLength / 2});
  glass.Add(Shapes::Box({0.1f, kHigh, kLength}, 0).Move({kFrom + 0.05f, kHigh / 2, -kLength / 2}));
  Add<MeshRenderer>("Glass").Show(std::move(glass), Colours::Sky.WithAlpha(0.22f)).SetCastsShadow(false);
  MeshData ribs;
  // The extra metre lets the last rib in: it stands at -98, just at the end, and makes fifteen in
  // all.
  for (float z = 0; z > -kLength - 1; z -= kEvery) {
    ribs.Add(Shapes::Box({kWidth + 0.4f, 0.25f, 0.3f}, 0.08f).Move({kMiddle, kHigh, z}));
    for (const float x : {kFrom, kFrom + kWidth})
      ribs.Add(Shapes::Box({0.25f, kHigh + Strips::kDepth, 0.3f}, 0.08f).Move({x, (kHigh - Strips::kDepth) / 2, z}));
  }
  // The earth on its outer side.
  ribs.Add(Shapes::Box({0.3f, Strips::kDepth + 0.3f, kLength + 4}, 0.05f)
               .Move({kFrom + kWidth + 0.1f, -Strips::kDepth / 2, -kLength / 2 + 2}));
  Add<MeshRenderer>("Ribs").Show(std::move(ribs), Colours::White);
}
