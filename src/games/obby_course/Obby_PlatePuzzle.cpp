/*
 * Counts the plates that are down and opens the door at two, with a bot called to the plate the
 * player left free. The player's step turns the centre waypoint towards the other plate, then
 * CallBot picks a bot and a spawn point, and SpawnBot sends it off and listens for its death. A
 * lost bot is released and replaced while the player still stands on a plate.
 */
#include "games/obby_course/Obby_PlatePuzzle.h"

#include "core/sound/AudioManager.h"
#include "engine/cameras/Camera.h"
#include "engine/maths/Random.h"

namespace {

bool IsSeen(Vec3 at) {
  // The depth counts too, since a point behind the camera can still project into the 0 to 1
  // square.
  const Vec3 seen = Camera::Main()->WorldToViewport(at);
  return seen.z >= 0 && seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1;
}

}  // namespace

void Obby_PlatePuzzle::Wake() {
  for (const auto& plate : m_plates) {
    plate->PlateOnAction.Add(*this, &Obby_PlatePuzzle::OnPlateOn);
    plate->PlateOffAction.Add(*this, &Obby_PlatePuzzle::OnPlateOff);
  }
}

void Obby_PlatePuzzle::OnPlateOn(PressurePlate& plate) {
  if (!m_door->ActiveSelf()) return;
  if (m_activatedPlates == 0 && plate.IsPlayerOn && !m_bot) {
    m_currentPlateIndex = m_plates[0] == &plate ? 0 : 1;
    const auto mine = static_cast<std::size_t>(m_currentPlateIndex);
    // With the player on plate 0, waypoint 0 leaves the centre's exits and waypoint 1 joins them,
    // so the bot can't choose the player's plate.
    std::erase(m_centerWaypoint->m_nextWaypoints, m_plateWaypoints[mine]);
    m_centerWaypoint->AddNextWaypoint(*m_plateWaypoints[1 - mine]);
    CallBot();
  }
  if (++m_activatedPlates < 2) return;
  ReleaseBot();
  m_door->SetActive(false);
  AudioManager::Play("door-opens");
}

// An open door stops the counting of plates that go down but not of those that come up: after 2,
// 1, 0 a further release would give -1 without the floor.
void Obby_PlatePuzzle::OnPlateOff(PressurePlate&) { m_activatedPlates = std::max(0, m_activatedPlates - 1); }

void Obby_PlatePuzzle::CallBot() {
  const auto* bot = Random::Pick(m_manager->m_ais);
  if (!bot) return;
  m_bot = *bot;
  std::vector<Ref<WaypointNode>> unseen;
  for (const auto& point : m_botSpawnpoints)
    if (!IsSeen(point->Position())) unseen.push_back(point);
  // When every point is in view, one of them is used all the same. The pick is dereferenced, so
  // m_botSpawnpoints has to hold at least one.
  SpawnBot(**Random::Pick(unseen.empty() ? m_botSpawnpoints : unseen));
}

void Obby_PlatePuzzle::SpawnBot(WaypointNode& point) {
  m_bot->m_checkpointData->RunCheckpointActions({.waypoint = point, .transform = point.transform()});
  m_bot->m_followWps->SetWaypoint(point);
  m_bot->m_stuckComponent.ResetCheck();
  m_bot->StateController->ChangeState(*m_bot->m_followWps);
  const auto lost = [this](CheckpointProgress&) { LoseBot(); };
  m_bot->Get<Parkour_DeathEvent>().OnDeath.Add(*this, lost);
  m_bot->RespawnRequest.Add(*this, lost);
}

void Obby_PlatePuzzle::ReleaseBot() {
  if (!m_bot) return;
  m_bot->Get<Parkour_DeathEvent>().OnDeath.Remove(*this);
  m_bot->RespawnRequest.Remove(*this);
  m_bot = nullptr;
}

// Another one comes, if the player still waits for it.
void Obby_PlatePuzzle::LoseBot() {
  ReleaseBot();
  const bool waits = std::ranges::any_of(m_plates, [](const auto& plate) { return plate->IsPlayerOn; });
  if (waits && m_activatedPlates < 2) CallBot();
}
