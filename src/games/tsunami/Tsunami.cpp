/*
 * Puts together the beach: the air, the shared shore and strips, the waves, then the scenery.
 * AddWaveRun has to come before the waves, banks, sea and wreck, since all of them are laid out on
 * the strips it returns. Sea and wreck are placed in the strips' own space and so follow their
 * height.
 */
#include "core/start/PersistentAppRoot.h"
#include "engine/graphics/Surroundings.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"
#include "games/tsunami/Scenery.h"
#include "games/tsunami/WaveRun.h"
#include "props/course/Waves.h"

// A beach before a sea that has run dry. It stands on the horizon like a wall, and comes back piece by piece.

namespace {

constexpr Colour kHorizon = Colour::Hex(0xE2FFF3), kSand = Colour::Hex(0xF6D9A0), kSilt = Colour::Hex(0xC9A06C);

// Near enough to be seen from home: behind it the picture ends.
void AddSea(const Strips& strips) {
  const Inside inside(strips);
  constexpr float kSize = 5.5f;
  // The strips lie at -0.7, so the sheet ends up at -2.7. At End() - 12 it is two metres beyond
  // the point from which SendTo starts the waves.
  ShowWater(Add<MeshRenderer>("The sea", {.at = {0, -2, Strips::End() - 12}, .scale = {kSize, kSize, 1}}), 64);
}

void AddLandmarks(const Strips& strips) {
  // Belongs to the shore, so it is placed before the strips' space is entered.
  Add<Figure>("Lighthouse", {.model = "lighthouse", .at = {-33, 0, 8}, .scale = Vec3(1.7f)});
  const Inside inside(strips);
  Add<Figure>("Wreck", {.model = "shipwreck", .at = {-25, 0.5f, -52}, .turn = {0, 62, 0}, .scale = Vec3(1.5f)});
}

}  // namespace

SCENE(tsunami) {
  PersistentAppRoot::Ensure();
  // Fog, horizon and lower sky share one colour, so what is far off fades without an edge.
  Add<Atmosphere>("Air", {.sky = {.top = Colour::Hex(0x0FA9CF), .horizon = kHorizon, .bottom = kHorizon},
                          .fog = kHorizon,
                          .fogDensity = 0.003f});
  const WaveRun run = AddWaveRun({.bed = -0.7f,
                                  .shore = kSand,
                                  .earth = Colour::Hex(0xDDB57E),
                                  .within = Colours::Navy,
                                  .stall = "surf-stand",
                                  .homeMusic = "beach",
                                  .runMusic = "low_tide"});
  AddWaves();
  SendTo(run, Add<GTS_TsunamiManager>("Sea"), "breaker");
  AddBanks(run.strips, {.ground = kSilt,
                        .height = 0.1f,
                        .things = {{"boulder", 2.2f, 30}, {"coral", 1.5f, 26}, {"coral-fan", 1.5f, 18}}});
  AddBackground(kSand.Darker(0.05f), {{"straw-hut", 2.6f, 8}, {"palm-tree", 2.8f, 12}});
  AddSea(run.strips);
  AddLandmarks(run.strips);
}
