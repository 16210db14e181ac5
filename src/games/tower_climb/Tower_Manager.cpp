/*
 * Adds the worm's sound to a death, and brings the screen and the gun view back on the return.
 */
#include "games/tower_climb/Tower_Manager.h"

#include "gameplay/chases/CameraSystem.h"
#include "games/tower_climb/TowerWorm.h"
#include "games/tower_climb/Tower_AudioManager.h"
#include "games/tower_climb/Tower_UIManager.h"

void Tower_Manager::OnPlayerDied() {
  constexpr float kBite = 3.5f;
  CourseHub::OnPlayerDied();
  const Vec3 at = cpManager->m_player->Position();
  const TowerWorm* worm = TowerWorm::NearestTo(at);
  // The cause of death isn't passed in, so the nearest worm counts as the eater if it is closer
  // than 3.5 metres.
  if (worm && Distance(worm->Position(), at) < kBite) Tower_AudioManager::Instance->PlayWormEat(at);
}

void Tower_Manager::OnPlayerRespawned() {
  if (Tower_UIManager::Instance) Tower_UIManager::Instance->uiDeep->SetActive(true);
  if (CameraSystem::Instance) CameraSystem::Instance->SetGunView(true);
}
