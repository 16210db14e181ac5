/*
 * Hands out places on shelves from left to right and upwards, and builds each shelf when its first
 * place is asked for.
 */
#include "scenes/Cabinet.h"

#include "engine/graphics/MeshRenderer.h"

#include <array>

namespace {

constexpr int kColumns = 3;
constexpr float kColumnWidth = 1.8f, kRowHeight = 2.15f;

}  // namespace

void Cabinet::AddShelf(int row) {
  constexpr std::array kWalls{Colours::Sky, Colours::Mint, Colours::Sand, Colours::Pink, Colours::Violet};
  const float y = static_cast<float>(row) * kRowHeight, width = kColumnWidth * kColumns + 0.4f;
  Add<MeshRenderer>("Shelf", {.at = {0, y - 0.1f, 0}})
      .Show(Shapes::Box({width, 0.2f, 1.8f}), Colours::White)
      .SetCastsShadow(false);
  Add<MeshRenderer>("Wall", {.at = {0, y + kRowHeight / 2, 0.95f}})
      .Show(Shapes::Box({width, kRowHeight, 0.2f}, 0.02f), kWalls[static_cast<std::size_t>(row) % kWalls.size()])
      .SetCastsShadow(false);
}

// The fourth thing has m_count 3, so column 0 and row 1, and stands at {-1.8, 2.15, 0}. The middle
// column is at x 0.
Vec3 Cabinet::Next() {
  const int column = m_count % kColumns, row = m_count / kColumns;
  ++m_count;
  if (column == 0) AddShelf(row);
  return {static_cast<float>(column - 1) * kColumnWidth, static_cast<float>(row) * kRowHeight, 0};
}
