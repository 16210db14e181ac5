/*
 * Puts together the scene of the fair: the course and the player first, then the pads' powers,
 * music, sky, sea and navigation, and after these the way itself with the sights beside it.
 * BeginEscape yields the course and the player on which the rest is hung. One FairBuilder, which
 * holds the course and the story, goes through the three stretches in turn, so they share its
 * state and their order matters.
 */
#include "core/sound/SceneMusicStarter.h"
#include "engine/graphics/Surroundings.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Tween.h"
#include "games/clown_escape/BlinkingBulbs.h"
#include "games/clown_escape/ClownEscapeData.h"
#include "games/clown_escape/Escape_FeatureTrap.h"
#include "games/clown_escape/FairBuilder.h"
#include "props/course/Sea.h"

namespace {

constexpr float kMiddle = 310;  // of the fair

void AddDusk() {
  // Sky, lower sky and fog share this colour, so that distant things fade into the horizon without
  // an edge.
  const Colour horizon = Colour::Hex(0xFFC58C);
  Add<Atmosphere>("Dusk", {.sky = {.top = Colour::Hex(0xC93B8F), .horizon = horizon, .bottom = horizon, .clouds = 0.5f},
                           .sun = {0.42f, 0.34f, 0.3f},
                           .shade = {0.68f, 0.64f, 0.72f},
                           .bounce = {0.6f, 0.5f, 0.56f},
                           .fog = horizon,
                           .fogDensity = 0.004f});
  const Inside lake(AddObject("Lake", {.at = {0, 0, kMiddle}}));
  constexpr Colour kFoam = Colour::Hex(0xFFF3CF);
  const Sea& custard = Add<Sea>("Custard", {.height = -3, .colour = Colour::Hex(0xFFE3A6), .foam = kFoam});
  custard.object().FindBelow<Particles>(Search::All)->SetColour(kFoam);
}

// It turns, and its cabins hang upright.
void AddFerrisWheel(Vec3 at, float scale) {
  constexpr float kTurn = 40;
  auto& wheel = Add<Figure>(
      "Ferris wheel", {.model = "clown_escape/ferris-wheel", .at = at, .turn = {0, 180, 0}, .scale = Vec3(scale)});
  wheel.With<BlinkingBulbs>();
  // Linear and endless, so that one round runs into the next without slowing at the seam.
  const auto turn = [](Object& part, float degrees) {
    Tween(part.transform()).Spin(kForward, degrees).For(kTurn).Ease(Ease::Linear).Repeat(kEndless);
  };
  turn(wheel.Part("wheel"), 360);
  // The cabins are carried round by the wheel and turn back just as fast. After 10 of the 40
  // seconds the wheel stands at 90 degrees and a cabin at -90 within it, which leaves it upright.
  // Both must keep the same duration.
  for (int i = 1; i <= 8; ++i) turn(wheel.Part(fmt::format("cabin {}", i)), -360);
}

// What stands beside the way, each on an islet of its own.
void AddSights() {
  const struct {
    const char* model;
    Vec3 at;
    float scale, islet;
  } sights[] = {{"clown_escape/tent", {24, 0, 44}, 1, 13},
                {"clown_escape/balloon-bunch", {-10, 0, 14}, 1.6f, 3},
                {"clown_escape/tent", {-26, 0, 100}, 1, 13},
                {"clown_escape/balloon-bunch", {10, 0, 62}, 1.6f, 3},
                {"clown_escape/carousel", {19, 0, 130}, 1.4f, 9},
                {"clown_escape/balloon-bunch", {-10, 0, 140}, 1.8f, 3},
                {"clown_escape/big-top", {-34, 0, 180}, 1, 19},
                {"clown_escape/tent", {28, 0, 215}, 1, 13},
                {"clown_escape/tent", {-22, 0, 290}, 1, 13},
                {"clown_escape/big-top", {30, 0, 330}, 1, 19},
                {"clown_escape/tent", {-24, 0, 400}, 1, 13},
                {"clown_escape/carousel", {18, 0, 420}, 1.4f, 9},
                {"clown_escape/tent", {26, 0, 540}, 1, 13},
                {"clown_escape/balloon-bunch", {-9, 0, 584}, 1.8f, 3},
                {"clown_escape/balloon-bunch", {9, 0, 596}, 1.8f, 3},
                {"clown_escape/big-top", {0, 0, 670}, 1, 19}};
  for (const auto& sight : sights) {
    // With its centre 1.8 m down and a height of 3.4, the islet's top lies at -0.1, just under the
    // sight, and its bottom at -3.5, half a metre below the custard's surface at -3. A change of
    // the sea's height has to keep that bottom covered.
    Add<MeshRenderer>("Islet", {.at = sight.at - kUp * 1.8f})
        .Show(Shapes::Cylinder(sight.islet, 3.4f, 0.3f, 28).Paint(FairBuilder::kLilac, FairBuilder::kPink),
              Colours::White);
    Add<Figure>("Sight", {.model = sight.model, .at = sight.at, .scale = Vec3(sight.scale)}).SetCastsShadow(false);
  }
  AddFerrisWheel({-15, 0, 66}, 1.7f);
  AddFerrisWheel({20, 0, 270}, 1.8f);
}

void AddPadEffects(Object& player, Escape_FeatureTrap& pads) {
  const Inside inside(player);
  pads.m_particalSpeed =
      Add<Particles>("Fast", {.effect = "wind", .at = {0, 0.9f, 1}, .turn = {0, 180, 0}, .plays = true}).object();
  pads.m_particalJump = Add<Particles>("Springy", {.effect = "glitter", .at = {0, 0.2f, 0}, .plays = true}).object();
  // Both are made playing, so they have to be switched off here, or they would surround the player
  // from the start.
  for (const Ref<Object>& effect : {pads.m_particalSpeed, pads.m_particalJump}) effect->SetActive(false);
}

}  // namespace

SCENE(clown_escape) {
  const EscapeCourse escape = BeginEscape("clown_escape");
  auto& story = escape.course.With<Escape_ModeManager>();

  auto& pads = escape.player.With<Escape_FeatureTrap>();
  pads.m_checkPointManager = escape.course;
  pads.m_speedBuff = kClownEscape->speedBuff;
  pads.m_airBuff = kClownEscape->airBuff;
  pads.m_jumpBuff = kClownEscape->jumpBuff;
  AddPadEffects(escape.player, pads);

  Add<SceneMusicStarter>("Music").m_music = "fair";
  AddDusk();
  AddNavigation({.agentRadius = 0.6f, .highestStep = 0.2f});
  // Needs the course and the story, so it can't come before them.
  FairBuilder fair{escape, story};
  AddFairground(fair);
  AddRoofs(fair);
  AddBigTop(fair);
  AddSights();
  fair.Skins({.at = {3.7f, 0, -1.6f}, .turn = {0, 215, 0}});
}
