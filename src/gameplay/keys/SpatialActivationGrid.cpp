/*
 * Switches groups of keys on and off by how near the player is, measured in cells of a grid that
 * begins at this object. Begin files each group under the cells that its fields touch; Check then
 * looks up the player's cell at intervals and enables just the groups filed around it. A group
 * filed in several cells is near as soon as one of them is in range.
 */
#include "gameplay/keys/SpatialActivationGrid.h"

#include "engine/program/Log.h"

std::vector<Ref<KeyGroupRenderer>>& SpatialActivationGrid::At(glm::ivec3 cell) {
  // z runs fastest: with 10 x 5 x 10 cells, (2, 3, 4) is entry (2 * 5 + 3) * 10 + 4 = 134.
  return m_groupDict[static_cast<std::size_t>((cell.x * m_y + cell.y) * m_z + cell.z)];
}

template <class Visit>
void SpatialActivationGrid::ForEachCell(glm::ivec3 from, glm::ivec3 to, const Visit& visit) {
  // Cut to the grid, so callers may ask for cells beyond its border; At itself checks nothing.
  const glm::ivec3 first = glm::max(from, 0), last = glm::min(to, glm::ivec3(m_x, m_y, m_z) - 1);
  for (int x = first.x; x <= last.x; ++x)
    for (int y = first.y; y <= last.y; ++y)
      for (int z = first.z; z <= last.z; ++z) visit(At({x, y, z}));
}

void SpatialActivationGrid::Begin() {
  if (!m_parentTransform) {
    Log::Error("\"{}\" doesn't know where its keys are", object().Name());
    return;
  }
  m_groupDict.resize(static_cast<std::size_t>(m_x * m_y * m_z));
  for (KeyGroupRenderer* group : m_parentTransform->FindAllBelow<KeyGroupRenderer>(Search::All)) {
    m_groups.emplace_back(*group);
    for (const PressableKeyField* field : group->object().FindAllBelow<PressableKeyField>(Search::All)) {
      const Bounds bounds = field->Get<BoxCollider>().WorldBounds();
      const Vec3 from = (bounds.min - Position()) / cellSize, to = (bounds.max - Position()) / cellSize;
      // A box from 2.0 to 3.0 goes into cells 1 to 3, as ceil(2.0 - 1) is 1; one from 2.3 begins
      // in cell 2.
      ForEachCell(glm::ceil(from - 1.0f), glm::floor(to), [group](auto& cell) {  // touching a cell is enough
        if (std::ranges::find(cell, Ref(*group)) == cell.end()) cell.emplace_back(*group);
      });
    }
  }
  StartChecks();
}

void SpatialActivationGrid::StartChecks() {
  if (playerTransform) m_checks = Every(checkInterval, &SpatialActivationGrid::Check, 0);
}

void SpatialActivationGrid::Check() {
  if (!playerTransform) return;
  // Outside the grid he counts as being in the nearest border cell.
  const glm::ivec3 cell = glm::clamp(glm::ivec3(glm::floor((playerTransform->Position() - Position()) / cellSize)),
                                     glm::ivec3(0), glm::ivec3(m_x, m_y, m_z) - 1);
  // m_lastCell begins at -999, which no clamped cell equals, so the first check goes through.
  if (std::exchange(m_lastCell, cell) == cell) return;
  std::vector<Ref<KeyGroupRenderer>> near;
  ForEachCell(cell - activeRange, cell + activeRange,
              [&near](const auto& groups) { near.insert(near.end(), groups.begin(), groups.end()); });
  for (const auto& group : m_groups)
    if (group) group->Enable(std::ranges::find(near, group) != near.end());
}

void SpatialActivationGrid::TriggerSwap() {
  m_swapped = !m_swapped;
  for (const auto& group : m_groups) {
    if (!group) continue;
    if (m_swapped) group->Enable(false);
    for (const auto& field : group->m_boxGroup) field->object().SetActive(!m_swapped);
  }
  if (m_swapped)
    m_checks.Stop();
  else
    StartChecks();
}
