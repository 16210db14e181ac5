/*
 * Builds a piece of the climb from slabs. AddPeel joins what one sees from above into a single
 * mesh, while each slab gets a collider of its own, which also shows the underside. Both shapes
 * have their top at y = 0, as PeelPiece has, so the same turn and position fit mesh and collider.
 */
#include "games/tower_climb/ApplePeel.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr Colour kFlesh = Colour::Hex(0xFFF6D6), kPeel = Colour::Hex(0x5DAE45), kBelow = Colour::Hex(0xF3E6BC),
                 kSeed = Colour::Hex(0xB9793F);

MeshData Slab(Vec3 size) {
  constexpr float kTop = 0.12f, kRim = 0.06f, kTile = 4;
  MeshData slab = Shapes::Box({size.x - 2 * kRim, kTop, size.z - 2 * kRim}, 0.03f).Paint(kFlesh);
  slab.Move(kUp * (-kTop / 2));
  // The peel reaches 0.05 up into the flesh, so no gap shows, and the flesh stands out by 0.07.
  slab.Add(Shapes::Box({size.x, size.y - kTop, size.z}, 0.05f)
               .Paint(kPeel)
               .Move(kUp * (-kTop + 0.05f - (size.y - kTop) / 2)));
  return slab.WrapTexture(kTile);
}

// A ceiling for whoever is below, with seeds in it. In the shade it would be a dark one.
MeshData Underside(Vec3 size) {
  constexpr float kApart = 2.4f;
  MeshData flesh = Shapes::Plane({size.x - 0.1f, size.z - 0.1f}).Paint(kBelow);
  const int along = static_cast<int>(size.x / kApart), across = static_cast<int>(size.z / kApart);
  // A length of 10 gives 4 seeds, from -3.6 to 3.6. A side under 2.4 gives none, and the loop
  // never divides by zero.
  for (int i = 0; i < along * across; ++i) {
    const Vec3 at{(static_cast<float>(i % along) - static_cast<float>(along - 1) / 2) * kApart, 0.01f,
                  (static_cast<float>(i / along) - static_cast<float>(across - 1) / 2) * kApart};
    flesh.Add(
        Shapes::Disc(0.2f, 8).Scale({0.6f, 1, 1.3f}).Turn({0, 67.0f * static_cast<float>(i), 0}).Paint(kSeed).Move(at));
  }
  // Turned to face down, 0.03 below the peel's own bottom.
  return flesh.Turn({180, 0, 0}).Move(-kUp * (size.y - 0.02f));
}

}  // namespace

MeshRenderer& AddPeel(const char* name, Vec3 at, std::span<const PeelPiece> pieces, Colour tint) {
  auto& peel = Add<MeshRenderer>(name, {.at = at});
  const Inside inside(peel);
  const MaterialRef ceiling = Material::Make({.glow = 0.9f});
  MeshData shape;
  for (const PeelPiece& piece : pieces) {
    shape.Add(Slab(piece.size).Turn(piece.turn).Move(piece.at));
    auto& solid = Add<BoxCollider>(
        "Solid", {.at = piece.at, .turn = piece.turn, .size = piece.size, .centre = kUp * (-piece.size.y / 2)});
    solid.With<MeshRenderer>().Show(Underside(piece.size)).SetMaterial(ceiling).SetCastsShadow(false);
  }
  peel.Show(std::move(shape), tint).SetMaterial(Material::Tiled());
  return peel;
}
