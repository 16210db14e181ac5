/*
 * Builds logs that the wave pool can send like other waves. AddLogs makes one for each kind; Build
 * puts the deadly box and the GTS_Tsunami on the root and the mesh on a child. RotateWood turns
 * only that child, so the box stays level while the trunk rolls.
 */
#include "games/tsunami/Logs.h"

#include "characters/KillingTags.h"
#include "engine/effects/Particles.h"
#include "engine/physics/BoxCollider.h"
#include "engine/time/Time.h"
#include "props/course/Waves.h"

namespace {

// One turn of a trunk with radius 1.5 covers 2 * pi * 1.5 = 9.42 metres, and 360 / 9.42 is about
// 38. If kRadius changes, this has to follow, or the log seems to slip.
constexpr float kRolls = 38;  // degrees for each metre of its way
constexpr Colour kYoung = Colour::Hex(0xE0B77E), kOld = Colour::Hex(0x5E3820);

// Lies along x. What sticks out of its bark shows that it rolls.
MeshData Trunk(float length, float speed) {
  const Colour bark(Lerp(kYoung, kOld, speed / 38));
  MeshData trunk = Shapes::Cylinder(RollingLog::kRadius, length, 0.12f, 16).Paint(bark).Turn(Vec3{0, 0, 90});
  for (const float side : {-1.0f, 1.0f})
    trunk.Add(Shapes::Cylinder(1.25f, 0.1f, 0.02f, 14)
                  .Paint(kYoung.Lighter(0.3f))
                  .Turn(Vec3{0, 0, 90})
                  .Move({side * length / 2, 0, 0}));
  for (int i = 0; i < 14; ++i) {
    // Steps of 137 degrees give no two pieces the same angle. Along the trunk they go from -0.46
    // to 0.46 of its length, so none is centred on an end.
    const float along = (static_cast<float>(i) + 0.5f) / 14 - 0.5f, angle = static_cast<float>(i) * 137;
    const bool stub = i % 3 == 0;
    const Vec3 size = stub ? Vec3(0.5f, 0.7f, 0.5f) : Vec3(length / 12, 0.12f, 0.3f);
    // First out to the bark, then the turn: in this order the turn carries the piece around the
    // trunk's axis instead of twisting it on the spot.
    trunk.Add(Shapes::Box(size, 0.05f)
                  .Paint(stub ? bark.Darker(0.15f) : bark.Darker(0.3f))
                  .Move({along * length, RollingLog::kRadius + (stub ? 0.2f : 0), 0})
                  .Turn(Vec3{angle, 0, 0}));
  }
  for (const float x : {-0.42f, -0.2f, 0.2f, 0.42f})
    trunk.Add(Shapes::Cylinder(RollingLog::kRadius + 0.06f, 0.9f, 0.03f, 16)
                  .Paint(Colours::Deadly)
                  .Turn(Vec3{0, 0, 90})
                  .Move({x * length, 0, 0}));
  constexpr float kSize = 0.42f;
  for (const float turn : {0.0f, 180.0f})
    trunk.Add(AngryFace(speed)
                  .Move({0, -2.8f, 0})
                  .Scale(kSize)
                  .Move({0, 0, RollingLog::kRadius - 0.05f})
                  .Turn(Vec3{turn, 0, 0}));
  return trunk;
}

}  // namespace

void RotateWood::Frame() {
  const float angle = _rotationSpeed * Time::Delta();
  if (_rotationY) transform().Turn(kUp, angle);
  if (_rotationZ) transform().Turn(kForward, angle);
  if (_rotationX) transform().Turn(kRight, angle);
}

void RollingLog::Build(const Settings& settings) {
  constexpr float kThick = 2.4f;  // less at its corners than a round thing has
  const float speed = WallOfWater::SpeedOf(settings.type);
  object().SetTag(kKillingTags.front());
  auto& body = With<BoxCollider>();
  body.SetSize({settings.length, kThick, kThick});
  body.SetCentre({0, kRadius, 0});
  body.SetTrigger();
  auto& trunk = Add<MeshRenderer>("Trunk", {.at = {0, kRadius, 0}});
  trunk.Show(Trunk(settings.length, speed));
  auto& rolls = trunk.With<RotateWood>();
  rolls._rotationX = true;
  // Degrees a metre times metres a second: at 20 metres a second it turns by 760 degrees a second.
  // The wave below gets the same speed, which keeps rolling and moving in step.
  rolls._rotationSpeed = kRolls * speed;
  Add<Particles>("Dust", {.effect = "log-dust", .at = {0, 0.2f, 0.5f}, .plays = true});

  auto& wave = With<GTS_Tsunami>();
  wave._type = settings.type;
  wave._speed = speed;
  wave.m_source = Add<AudioSource>("Rumble", {.clip = "rolling-log",
                                              .pitch = 0.8f + speed / 60,
                                              .loop = true,
                                              .playing = true,
                                              .minDistance = 25,
                                              .maxDistance = 160});
}

GTS_TsunamiPool& AddLogs() {
  auto& pool = Add<GTS_TsunamiPool>("Logs");
  const AsTemplate templates;
  for (int type = 0; type < kTsunamiTypes; ++type)
    pool._listTsunami.emplace_back(
        Add<RollingLog>("Log", {.type = static_cast<GTS_TsunamiType>(type)}).Get<GTS_Tsunami>());
  return pool;
}
