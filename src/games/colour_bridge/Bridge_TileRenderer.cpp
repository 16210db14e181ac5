/*
 * Draws the keys of all active tiles in one go, and the dropped blocks as mere pictures. LetFall
 * copies what a block looks like and where it was, so its tile can be hidden and recoloured at
 * once. Frame ages the copies and removes the old ones; Draw works out their pose from their age
 * alone.
 */
#include "games/colour_bridge/Bridge_TileRenderer.h"

#include "engine/graphics/DrawList.h"
#include "engine/time/Time.h"

namespace {
constexpr float kFalls = 1.1f;  // seconds, until the paint has closed over it
constexpr float kGravity = 22;
constexpr float kHalfTile = 2.5f;  // metres
}  // namespace

void Bridge_TileRenderer::RegisterTile(Bridge_Tile& tile) {
  // Keeps a tile from being listed, and drawn, twice.
  UnregisterTile(tile);
  m_tiles.emplace_back(tile);
  m_bounds.Add(Bounds::Around(tile.Position(), {2 * kHalfTile, 2, 2 * kHalfTile}));
}

void Bridge_TileRenderer::LetFall(const MeshRenderer& block) {
  m_falling.push_back({block.GetMesh(), block.GetColour(), block.Position(), 0});
}

void Bridge_TileRenderer::Frame() {
  for (Falling& block : m_falling) block.seconds += Time::Delta();
  std::erase_if(m_falling, [](const Falling& block) { return block.seconds > kFalls; });
}

void Bridge_TileRenderer::Draw(DrawList& list) const {
  for (const auto& tile : m_tiles)
    if (tile && tile->object().Active()) tile->DrawKeys(list);
  Look look(*Material::Plain());
  for (const Falling& block : m_falling) {
    look.colour = block.colour;
    // Free fall from rest: 11 metres after one second, about 13.3 when it is removed.
    const float fallen = kGravity * block.seconds * block.seconds / 2;
    // The sine of its place gives each block its own lean, which stays the same from frame to
    // frame.
    const Quat turn = Euler(Vec3(9, 0, 14) * (block.seconds * std::sin(block.from.x + block.from.z)));
    list.Add(*block.mesh, 0, look, Placement(block.from - kUp * fallen, turn, kOne));
  }
}
