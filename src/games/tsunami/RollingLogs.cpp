/*
 * Puts together the scene of the rolling logs: air, run, logs, their sender and the scenery.
 * AddWaveRun comes first, because its strips carry the banks and give the sawmill its place. The
 * waves here are RollingLogs, and ELB_LogsManager sends them through the same pool as other waves.
 */
#include "core/start/PersistentAppRoot.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/Surroundings.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/WorldProps.h"
#include "games/tsunami/Logs.h"
#include "games/tsunami/Scenery.h"
#include "games/tsunami/WaveRun.h"

// An autumn mountain. At its top stands a sawmill that can't hold its logs.

namespace {

constexpr Colour kHorizon = Colour::Hex(0xFFE7B0), kGrass = Colour::Hex(0xA9BC6C);

void AddSawmill(const Strips& strips) {
  // Asked in the strips' own frame, so the slope is included. They end at -278, which puts the
  // mill at -300; at 8 degrees that is about 42 metres higher than their beginning.
  const Vec3 top = strips.transform().ToWorld({0, 0, Strips::End() - 22});
  Add<Figure>("Sawmill", {.model = "sawmill", .at = top, .scale = Vec3(2.6f)}).SetCastsShadow(false);
  auto& saw = Add<MeshRenderer>("Saw", {.at = top + Vec3(0, 25, 3)});
  MeshData blade = Shapes::Star(8.5f, 0.8f, 18);
  // The disc is turned so that its axis lies along z, the axis around which the saw spins.
  blade.Add(Shapes::Cylinder(7, 1, 0.1f, 24).Turn(Vec3{90, 0, 0}));
  saw.Show(std::move(blade), Colours::Silver).SetCastsShadow(false);
  auto& spins = saw.With<SpinAnimator>();
  spins.m_rotateZ = true;
  spins.m_timeDuration = 4;
}

}  // namespace

SCENE(rolling_logs) {
  PersistentAppRoot::Ensure();
  Add<Atmosphere>("Air", {.sky = {.top = Colour::Hex(0xE07A3A), .horizon = kHorizon, .bottom = kHorizon},
                          .fog = kHorizon,
                          .fogDensity = 0.003f});
  const WaveRun run = AddWaveRun({.firstKind = 2,
                                  .slope = 8,
                                  .shore = Colour::Hex(0xC9B56A),
                                  .earth = Colour::Hex(0xA98352),
                                  .within = Colour::Hex(0x3A2417),
                                  .stall = "lumber-stand",
                                  .homeMusic = "autumn",
                                  .runMusic = "low_tide"});
  // Spawn reaches the pool through its Instance, so the logs have to be there before the manager
  // sends its first one.
  AddLogs();
  SendTo(run, Add<ELB_LogsManager>("Sawmill"), "log-crash");
  const std::vector<Banks::Thing> forest = {{"autumn-tree-amber", 2.7f, 22},
                                            {"autumn-tree-russet", 2.5f, 20},
                                            {"autumn-tree-gold", 2.6f, 18},
                                            {"boulder", 1.6f, 14}};
  AddBanks(run.strips, {.ground = kGrass, .height = 0.1f, .things = forest});
  AddBackground(kGrass, {{"autumn-tree-amber", 3, 9}, {"autumn-tree-russet", 3, 8}, {"autumn-tree-gold", 3, 8}});
  AddSawmill(run.strips);
  Add<Particles>("Leaves", {.effect = "leaves", .at = {0, 9, 6}, .plays = true});
}
