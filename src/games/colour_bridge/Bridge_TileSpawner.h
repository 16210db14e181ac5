#pragma once

#include "games/colour_bridge/Bridge_Tile.h"

// Lays the bridge, row by row and a few tiles a frame.
class Bridge_TileSpawner : public Component {
 public:
  Ref<Bridge_Tile> m_tileTemplate;
  int m_columns = 6, m_rows = 10;
  float m_rowSpacing = 5, m_columnSpacing = 5;  // metres
  Vec3 m_bridgeDirection = kForward, m_bridgeWidthDirection = kRight;
  Ref<Transform> m_startPoint;  // the middle of the first row; none: where this stands
  Vec3 m_tileLocalRotation{-90, 0, 0};
  int m_tilesPerFrame = 30;

  Event<int, int> OnSpawnProgress;  // how many there are, of how many
  Event<> OnSpawnComplete;
  std::vector<std::vector<Ref<Bridge_Tile>>> Grid;  // rows of columns
  std::vector<Ref<Bridge_Tile>> SpawnedTiles;
  bool IsSpawning = false, IsComplete = false;

  void SpawnNow();  // all at once

 protected:
  void Begin() override { Start(Spawn(false)); }

 private:
  Routine Spawn(bool instantly);
};
