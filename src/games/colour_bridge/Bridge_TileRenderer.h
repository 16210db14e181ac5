#pragma once

#include "games/colour_bridge/Bridge_Tile.h"

// Draws the keys of all tiles that are there, and the blocks of those that have just dropped.
class Bridge_TileRenderer : public Renderer {
 public:
  static inline Ref<Bridge_TileRenderer> Instance;

  void RegisterTile(Bridge_Tile& tile);
  void UnregisterTile(Bridge_Tile& tile) { std::erase(m_tiles, Ref(tile)); }
  void LetFall(const MeshRenderer& block);

  Bounds WorldBounds() const override { return m_bounds; }
  void Draw(DrawList& list) const override;

 protected:
  void Wake() override { Instance = *this; }
  void Frame() override;

 private:
  struct Falling {
    MeshRef mesh;
    Colour colour;
    Vec3 from;
    float seconds;  // since it fell
  };
  std::vector<Ref<Bridge_Tile>> m_tiles;
  std::vector<Falling> m_falling;
  Bounds m_bounds;
};
