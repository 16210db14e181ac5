/*
 * Copies the template tile into a grid, in one go or a few tiles per frame, and replaces what an
 * earlier run has left. Progress is raised on the way, and IsComplete at the end lets
 * Bridge_GameManager begin its turns.
 */
#include "games/colour_bridge/Bridge_TileSpawner.h"

#include "engine/scenes/Scene.h"

#include <fmt/format.h>

void Bridge_TileSpawner::SpawnNow() {
  // A run that is still under way would go on filling the same lists.
  StopRoutines();
  Start(Spawn(true));
}

Routine Bridge_TileSpawner::Spawn(bool instantly) {
  IsSpawning = true;
  IsComplete = false;
  for (const auto& tile : SpawnedTiles)
    if (tile) tile->object().Destroy();
  SpawnedTiles.clear();
  Grid.assign(static_cast<std::size_t>(m_rows), std::vector<Ref<Bridge_Tile>>(static_cast<std::size_t>(m_columns)));

  const Vec3 ahead = Normalized(transform().DirectionToWorld(m_bridgeDirection));
  const Vec3 aside = Normalized(transform().DirectionToWorld(m_bridgeWidthDirection));
  // Centres the rows on the start point: 4 columns 6 metres apart begin 9 to the side and lie at
  // -9, -3, 3 and 9.
  const Vec3 first = (m_startPoint ? m_startPoint->Position() : Position()) -
                     aside * (m_columnSpacing * static_cast<float>(m_columns - 1) / 2);
  const int total = m_columns * m_rows;
  for (int i = 0; i < total; ++i) {
    // Row by row: with 3 columns, tile 7 is in row 2, column 1.
    const int row = i / m_columns, column = i % m_columns;
    const Vec3 at = first + ahead * (m_rowSpacing * static_cast<float>(row)) +
                    aside * (m_columnSpacing * static_cast<float>(column));
    auto& tile = Copy(*m_tileTemplate, at, Euler(m_tileLocalRotation));
    tile.object().SetParent(&object());
    tile.object().SetName(fmt::format("Tile {} {}", row, column));
    Grid[static_cast<std::size_t>(row)][static_cast<std::size_t>(column)] = tile;
    SpawnedTiles.emplace_back(tile);
    if (instantly || (i + 1) % m_tilesPerFrame != 0) continue;
    OnSpawnProgress.Raise(i + 1, total);
    co_await Frames(1);
  }
  OnSpawnProgress.Raise(total, total);
  IsSpawning = false;
  // Set before the event, so that listeners find the grid marked as done.
  IsComplete = true;
  OnSpawnComplete.Raise();
}
