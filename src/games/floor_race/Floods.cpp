/*
 * Builds the floods as hidden objects and leaves moving and showing them to the caller. Lava and
 * wave both pass through AddDanger, which gives them a tag, a trigger box below their surface and
 * the Visitors that report who is inside. The wave is put together from painted slices in one
 * mesh, while the film of water is a mere picture without a collider. All are a little wider than
 * the track, so that no gap shows at its sides.
 */
#include "games/floor_race/Floods.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/floor_race/Floor_AICharacter.h"
#include "games/floor_race/Track.h"
#include "props/course/Lava.h"

namespace {

constexpr float kAcross = 2 * track::kHalfWidth + 1, kDeep = 8;

// What touches it is hurt, from its surface down.
Visitors& AddDanger(Object& hazard, Tag tag, float length) {
  constexpr float kLenient = 0.15f;  // metres
  hazard.SetTag(tag);
  auto& body = hazard.With<BoxCollider>();
  body.SetSize({length, kDeep, kAcross});
  // The box hangs below the object's origin, from -0.15 down to -8.15. Whoever dips in by less
  // than 15 centimetres isn't touched.
  body.SetCentre({0, -kDeep / 2 - kLenient, 0});
  body.SetTrigger();
  hazard.SetActive(false);
  return hazard.With<Visitors>();
}

}  // namespace

Visitors& AddLava() {
  // The lava is moved by its local position, from zero up and back to zero. This parent holds the
  // offset to the middle of the track, so zero stays centred and level with the floor.
  const Inside below(AddObject("Below the floor", {.at = {track::kEnd / 2, 0, 0}}));
  return AddDanger(Add<Lava>("Lava", {.size = {track::kEnd, kAcross}}).object(), kLavaTag, track::kEnd);
}

// Its crest is at 0, and it rolls towards -x. Slices that stand a little before or behind each other make it alive.
Visitors& AddWave() {
  constexpr float kThick = 4;
  constexpr float kSlice = 1.4f;
  const Colour deep = Colour::Hex(0x123C86), bright = Colour::Hex(0x2FA8E8), foam = Colours::White;
  // The outline seen from the side: a long back falling towards +x, the crest at the origin, and a
  // lip at x = -2.7 that hangs over a hollow front. Each slice is 0.1 thicker than the distance to
  // the next, so that neighbours overlap.
  const MeshData slice = Shapes::Extrude({{-2.4f, -kDeep},
                                          {7, -kDeep},
                                          {4.5f, -2.6f},
                                          {2.2f, -0.6f},
                                          {0, 0},
                                          {-1.9f, -0.15f},
                                          {-2.7f, -0.9f},
                                          {-1.5f, -0.9f},
                                          {-0.7f, -2},
                                          {-0.9f, -4.4f}},
                                         kSlice + 0.1f, 0.1f);
  MeshData wave;
  // Starts at one edge and runs until a slice is centred on the other edge or beyond it, so the
  // whole width is covered whatever the track measures.
  for (int i = 0; static_cast<float>(i) * kSlice < kAcross + kSlice; ++i) {
    const auto index = static_cast<float>(i);
    // Sines of the index instead of random numbers: the slices look uneven, yet the wave has the
    // same shape each time.
    const Vec3 at{0.55f * std::sin(index * 1.7f), 0.22f * std::sin(index * 2.3f), index * kSlice - kAcross / 2};
    wave.Add(MeshData(slice).Paint(deep, i % 2 ? bright : bright.Lighter(0.18f)).Move(at));
    for (int k = 0; k < 3; ++k) {  // and drops off its crest
      const float size = 0.45f + 0.28f * std::abs(std::sin(index * 3.1f + static_cast<float>(k) * 2));
      // For k = 0, 1, 2 the drops sit at x = -2.2, -1.3 and -0.4 from the slice, the first of them
      // 0.35 lower, where the lip bends down.
      wave.Add(Shapes::Sphere(size, 8).Paint(foam).Move(at + Vec3(-2.2f + 0.9f * static_cast<float>(k),
                                                                  0.1f - 0.35f * static_cast<float>(k == 0),
                                                                  0.45f * static_cast<float>(k - 1))));
    }
    if (i % 3 == 1) wave.Add(Shapes::Capsule(0.16f, 3.4f, 8).Paint(foam).Move(at + Vec3(-1, -3.4f, 0)));
  }
  Object& object = AddObject("Wave");
  const Inside inside(object);
  auto& body = Add<MeshRenderer>("Body").Show(wave);
  body.SetCastsShadow(false);
  body.Values().Set(Property::Glow, 0.5f);
  Add<Particles>("Spray", {.effect = "wave-spray", .at = {-2, 0, 0}, .plays = true});
  for (const float z : {-5.5f, 5.0f})
    Add<Figure>("Surfers", {.model = "room/ducks", .at = {1.2f, -0.5f, z}, .turn = {0, 90, 0}});
  // Only 4 metres around the crest hurt, from x = -2 to 2. The back of the wave reaches to 7 but
  // does nothing.
  return AddDanger(object, kWaveTag, kThick);
}

// Its centre lies at half its length, so it begins at x = 0 and covers the track from there on.
Object& AddFilmOfWater() {
  constexpr float kLong = 900;
  auto& water = Add<MeshRenderer>("Water", {.at = {kLong / 2, 0.12f, 0}});
  water.Show(Shapes::Plane({kLong, kAcross}).WrapTexture(10));
  water.SetMaterial(Material::Make({.colour = Colours::White.WithAlpha(0.75f),
                                    .texture = Textures::Noise(Colours::Blue, Colours::Sky, 8),
                                    .scroll = {0.25f, 0.03f},
                                    .glow = 0.5f}));
  water.SetCastsShadow(false);
  water.object().SetActive(false);
  return water.object();
}
