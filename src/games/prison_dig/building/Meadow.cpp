/*
 * Builds what lies behind the outer wall, and notices when the player gets there. AddMeadow
 * prepares the popup first and hands it to Freedom, which watches the player's position each frame
 * and shows it after a look at the balloon. Wall, grass, plants and balloon are scenery that is
 * set up once, partly at random; only the butterflies go on moving by themselves.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/machines/CatmullRomPath.h"
#include "gameplay/screen/WinPopup.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/building/PrisonParts.h"
#include "props/course/Platform.h"
#include "props/escape/RoomWall.h"
#include "ui/UIController.h"

namespace prison {

namespace {

constexpr float kHalf = 22, kEnd = 84;  // of the meadow, to the sides and ahead
constexpr float kEarthEnds = 48;
constexpr Vec3 kBalloon{0, -kFloor, 70};
constexpr Colour kGrass = Colour::Hex(0x8CCB5A);

// Flies in a loop of its own.
class Butterfly : public Component {
 protected:
  void Begin() override {
    const Vec3 home = Position();
    // Six points, 60 degrees apart around the place where it was put, each at its own distance and
    // height. The first is added again at the end, so that the endless repeat has no jump.
    std::vector<Vec3> way;
    for (int i = 0; i < 6; ++i)
      way.push_back(home + Yaw(60 * static_cast<float>(i)) *
                               Vec3(Random::Between(1.5f, 4.0f), Random::Between(-0.5f, 0.9f), 0));
    way.push_back(way.front());
    Tween(transform()).Along(way, 0.4f).Ease(Ease::Linear).AtSpeed(Random::Between(1.2f, 2.2f)).Repeat(kEndless);
  }
};

// Whoever has dug his way out is free: he sees the meadow first, and is told then. He can also go back, for what he has
// left behind, and get out again.
class Freedom : public Component {
 public:
  Ref<WinPopup> m_popup;

 protected:
  void Frame() override {
    const auto& player = Dig_Player::Instance->Get<CharacterMotor>();
    const Vec3 at = player.Position();
    // Back behind the wall everything is reset, and a popup that is still waiting is called off.
    // The next escape is then told again.
    if (at.z < kWall) {
      m_isFree = false;
      m_tells.Stop();
    } else if (at.y > -2 * kFloor && player.StableOnGround() && !std::exchange(m_isFree, true)) {
      // Reached once for each escape: he has to be up from the tunnel and on firm ground, and
      // m_isFree is turned over last, only when the rest holds. Diving into the tunnel again
      // without passing the wall doesn't count as a new one.
      constexpr float kLooksFor = 3;  // seconds
      Dig_CamController::Instance->LookAtPoint(kHole + kBalloon + kUp * 3.0f);
      m_tells = After(kLooksFor, [this] { m_popup->Show(); });
    }
  }

 private:
  bool m_isFree = false;
  TweenHandle m_tells;
};

void AddOuterWall() {
  constexpr float kLong = 64, kTop = 4.6f, kThick = 0.8f, kEveryStrip = 8;
  // The wall goes down by kFooting below 0, while its upper edge stays at kTop: the middle is
  // placed at kTop - high / 2.
  const float high = kTop + kFooting;
  MeshData look = Shapes::Box({kLong, high, kThick}, 0).Paint(Colour::Hex(0x8F6134), Colour::Hex(0xD8A468));
  // Eight strips, from -28 to 28. They are 0.04 thicker than the wall, so they stand out by 0.02
  // on both faces instead of flickering in them.
  for (float x = kEveryStrip / 2 - kLong / 2; x < kLong / 2; x += kEveryStrip)
    look.Add(Shapes::Box({0.5f, high, kThick + 0.04f}, 0).Paint(kTape).Move({x, 0, 0}));
  look.Add(Shapes::Box({kLong, 0.3f, kThick + 0.2f}, 0.05f).Paint(kTape).Move({0, high / 2, 0}));
  Add<MeshRenderer>("Outer wall", {.at = {0, kTop - high / 2, kToWall}})
      .Show(std::move(look))
      .With<BoxCollider>()
      .SetSize({kLong, high, kThick});
}

void AddGrass() {
  const auto add = [](float west, float east, float south, float north) {
    Add<Platform>("Grass", {.at = {(west + east) / 2, -kFloor, (south + north) / 2},
                            .size = {east - west, 0.6f, north - south},
                            .colour = kGrass,
                            .ground = Ground::Grass});
  };
  constexpr float kEarthHalf = kGroundSize.x / 2, kFar = 60;
  // Two strips beside the earth and one across behind it. The middle stays free up to kEarthEnds,
  // since a platform there would cover the ground he comes up through.
  add(-kFar, -kEarthHalf, kToWall, kEarthEnds);
  add(kEarthHalf, kFar, kToWall, kEarthEnds);
  add(-kFar, kFar, kEarthEnds, kEnd + 40);
  constexpr float kLid = 8;
  // The grass runs on past the fences, to 60 at the sides and 124 ahead, so its edge is kept away
  // from the player.
  for (const float side : {-kHalf, kHalf}) AddFence({side, -1, kToWall}, {side, kLid, kEnd});
  AddFence({-kHalf, -1, kEnd}, {kHalf, kLid, kEnd});
}

void AddPlants() {
  constexpr Vec2 kTrees[] = {{-20, 41}, {-23, 52}, {-18, 63}, {-24, 74}, {19, 44}, {24, 55},
                             {20, 68},  {23, 79},  {-8, 86},  {9, 88},   {0, 92}};
  // Turns into 3.6 - 1.5 = 2.1 for the first tree, then back into 1.5, and so on by turns.
  float size = 1.5f;
  for (const Vec2 at : kTrees)
    Add<Figure>(
        "Tree",
        {.model = "tree", .at = {at.x, -kFloor, at.y}, .turn = {0, at.x * 40, 0}, .scale = Vec3(size = 3.6f - size)});
  constexpr Colour kPetals[] = {Colours::White, Colours::Yellow, Colours::Pink, Colours::Violet};
  // All 90 flowers go into one mesh and are shown by one renderer, instead of 180 small objects.
  MeshData flowers;
  for (int i = 0; i < 90; ++i) {
    // Starts where the grass reaches across, so no flower stands on the bare earth.
    const Vec2 at(Random::Between(-18.0f, 18.0f), Random::Between(kEarthEnds, kEnd - 2));
    const Vec3 foot(at.x, -kFloor, at.y);
    flowers.Add(Shapes::Cylinder(0.03f, 0.3f, 0, 4).Paint(Colours::Forest).Move(foot + kUp * 0.15f));
    flowers.Add(Shapes::Sphere(0.12f, 6).Scale({1, 0.6f, 1}).Paint(kPetals[i % 4]).Move(foot + kUp * 0.33f));
  }
  Add<MeshRenderer>("Flowers").Show(std::move(flowers)).SetCastsShadow(false);
  for (int i = 0; i < 12; ++i) {
    // A loop dips by up to 0.5, so even the lowest butterfly stays 0.4 above zero.
    const Vec3 at(Random::Between(-13.0f, 13.0f), Random::Between(0.9f, 2.6f), Random::Between(kToWall + 3, 66.0f));
    auto& butterfly = Add<Figure>("Butterfly", {.model = "prison_dig/butterfly", .at = at});
    // Each begins somewhere else in the clip, else they would all flap together.
    butterfly.With<ClipPlayer>().Use("flutter").JumpTo(Random::Share());
    butterfly.With<Butterfly>();
  }
}

}  // namespace

void AddMeadow(Dig_GameManager& game) {
  Object& meadow = AddObject("Meadow");
  auto& won = game.popups->AddPopup<WinPopup>();
  won.m_about->SetText("You are free! Your tunnel stays.");
  won.m_againButton->Label()->SetText("Go on");
  meadow.With<Freedom>().m_popup = won;
  const Inside inside(meadow);
  AddOuterWall();
  AddGrass();
  AddPlants();
  Add<Figure>("Balloon", {.model = "shared/hot-air-balloon", .at = kBalloon, .turn = {0, 180, 0}, .scale = Vec3(1.4f)});
}

}  // namespace prison
