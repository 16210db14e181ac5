/*
 * Keeps a chaser on the kind of ground it began on, by comparing navigation areas in each chase
 * tick.
 */
#include "games/house_escape/G3_ReturnToNavMesh.h"

#include "engine/navigation/NavMesh.h"

void G3_ReturnToNavMesh::Begin() {
  ChaserBot::Begin();
  if (const auto ground = NavMesh::Nearest(Position(), 2)) m_area = ground->area;
}

bool G3_ReturnToNavMesh::IsPlayerOnMyArea() const {
  const auto ground = NavMesh::Nearest(player->Position(), navMeshCheckDistance);
  // No ground within reach of him counts as being off its area, so it goes home.
  return ground && ground->area == m_area;
}

void G3_ReturnToNavMesh::ChaseTick() {
  if (IsPlayerOnMyArea()) return ChaserBot::ChaseTick();
  if (FlatDistance(Position(), m_startPosition) > returnThreshold)
    Hunt(m_startPosition);
  else
    Stand();
}
