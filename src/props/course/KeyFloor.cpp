/*
 * Builds a floor with rectangular holes and a field of keys over it. CutPits splits the ground
 * into rectangles, which become both the visible mesh and the colliders, so that what is seen and
 * what carries agree. The pits are then added again as triggers, inside the key field.
 */
#include "props/course/KeyFloor.h"

#include "engine/physics/BoxCollider.h"
#include "gameplay/keys/KeyboardSurfaceGenerator.h"

namespace {

struct Piece {
  Vec2 from, to;
};

// What is left of the ground around its pits: bands along z, cut where a pit begins or ends.
std::vector<Piece> CutPits(Vec2 size, std::span<const KeyFloor::Pit> pits) {
  std::vector<float> cuts{-size.y / 2, size.y / 2};
  // Edges on or beyond the rim add no cut, so a pit may reach past the ground.
  for (const auto& pit : pits)
    for (const float z : {pit.from.y, pit.to.y})
      if (std::abs(z) < size.y / 2) cuts.push_back(z);
  std::ranges::sort(cuts);
  std::vector<Piece> pieces;
  for (std::size_t i = 1; i < cuts.size(); ++i) {
    const float from = cuts[i - 1], to = cuts[i];
    // Pits that share an edge leave the same cut twice; the empty band between is skipped.
    if (to - from < 1e-3f) continue;
    std::vector<Vec2> free{{-size.x / 2, size.x / 2}};
    for (const auto& pit : pits) {
      if (pit.from.y >= to - 1e-3f || pit.to.y <= from + 1e-3f) continue;
      std::vector<Vec2> left;
      // Takes the pit's width out of what is still free. On a floor 16 wide, a pit from x = -8 to
      // 0 turns the band -8 to 8 into 0 to 8. A pit in the middle leaves two bands, and one beside
      // the band leaves it whole.
      for (const Vec2 band : free) {
        if (pit.from.x > band.x) left.emplace_back(band.x, std::min(pit.from.x, band.y));
        if (pit.to.x < band.y) left.emplace_back(std::max(pit.to.x, band.x), band.y);
      }
      free = left;
    }
    for (const Vec2 band : free)
      if (band.y - band.x > 1e-3f) pieces.push_back({{band.x, from}, {band.y, to}});
  }
  return pieces;
}

}  // namespace

void KeyFloor::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  MeshData shape;
  for (const Piece& piece : CutPits(settings.size, settings.pits)) {
    const Vec2 size = piece.to - piece.from, middle = (piece.from + piece.to) / 2.0f;
    const Vec3 centre(middle.x, -settings.thickness / 2, middle.y), extent(size.x, settings.thickness, size.y);
    shape.Add(Shapes::Box(extent, 0).Move(centre));
    auto& collider = With<BoxCollider>();
    collider.SetSize(extent);
    collider.SetCentre(centre);
  }
  auto& ground = With<MeshRenderer>();
  ground.Show(shape, settings.ground);

  m_keys = With<KeyGroupRenderer>();
  BoxCollider* keyboard = With<KeyboardSurfaceGenerator>().Generate(ground, object());
  auto& field = keyboard->Get<PressableKeyField>();
  field.m_colorId = settings.colours;
  field.m_keyScale = settings.keySize;
  // Taken from the object and not from the settings, so floors with equal settings can still
  // differ.
  field.m_seed = static_cast<uint32_t>(object().Id());
  const Inside inside(field);
  for (const Pit& pit : settings.pits) {
    const Vec2 size = pit.to - pit.from, middle = (pit.from + pit.to) / 2.0f;
    Add<BoxCollider>("Pit", {.size = {size.x, 2, size.y}, .centre = {middle.x, 0, middle.y}, .trigger = true});
  }
}
