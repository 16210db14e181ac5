/*
 * Holds the player's progress in memory, writes changes made through the setters to GamePrefs, and
 * derives speed, jump, gravity and stamina steps from the points. Wake loads everything, so
 * whoever reads Instance has to wake later. The speed limit is static and lies over the trained
 * speed without changing how points are counted. Checkpoint flags are stored as one string of
 * zeros and ones for each map.
 */
#include "games/school_training/School_DataController.h"

#include "core/saves/GamePrefs.h"
#include "engine/program/Log.h"
#include "engine/time/Time.h"
#include "games/school_training/School_StateMachineInitializer.h"

float SO_SchoolPlayerData::SpeedCurve(float points, float scale) const {
  const auto first = static_cast<float>(speedMoveNormal);
  if (points < first) return limitSpeedMovement.x + Clamp01(points / first) * (stableMoveSpeed - limitSpeedMovement.x);
  return stableMoveSpeed + (limitSpeedMovement.y - stableMoveSpeed) * Clamp01(points / (limitSpeedMovement.y * scale));
}

// --- What is kept ---

void School_DataController::Wake() {
  Instance = *this;
  const int maps = static_cast<int>(kSchoolMaps->size());
  m_trainedSpeed = GamePrefs::GetSchoolSpeed();
  m_energy = GamePrefs::GetSchoolEnergy();
  m_rebirthCount = GamePrefs::GetSchoolRebirthCount();
  // A stored map that no longer exists falls back to the nearest one. There has to be at least one
  // map.
  m_currentMap = std::clamp(GamePrefs::GetSchoolCurrentMap(), 0, maps - 1);
  for (int map = 0; map < maps; ++map) {
    const std::string kept = GamePrefs::GetSchoolCheckpointFlags(map);
    std::vector<bool> flags(kSchoolMaps->at(static_cast<std::size_t>(map)).rwCheckpoints.size());
    // Sizes may differ: for four rooms a stored "101" raises the first and third flag, and the
    // fourth stays down. Surplus characters are ignored.
    for (std::size_t i = 0; i < std::min(flags.size(), kept.size()); ++i) flags[i] = kept[i] == '1';
    m_checkpointFlags.push_back(std::move(flags));
  }
}

void School_DataController::SetTrainedSpeed(float points) { GamePrefs::SetSchoolSpeed(m_trainedSpeed = points); }
void School_DataController::SetEnergy(float points) { GamePrefs::SetSchoolEnergy(m_energy = points); }
void School_DataController::SetRebirthCount(int count) { GamePrefs::SetSchoolRebirthCount(m_rebirthCount = count); }
void School_DataController::SetCurrentMap(int map) { GamePrefs::SetSchoolCurrentMap(m_currentMap = map); }

// --- Speed and stamina ---

float School_DataController::GetBaseMoveSpeed() const {
  return kSchoolPlayer->SpeedCurve(m_trainedSpeed, SO_SchoolPlayerData::kScale);
}

float School_DataController::GetMoveSpeed() const {
  return s_speedLimit < 0 ? GetBaseMoveSpeed() : std::min(s_speedLimit, GetBaseMoveSpeed());
}

void School_DataController::SetSpeedLimit(float limit, bool setTrainedSpeed) {
  s_speedLimit = limit;
  // A limit of 10 gives 500000 points, and so a base speed of about 14.4. Up to 80 the base never
  // falls below the limit, so the limit decides.
  if (setTrainedSpeed) Instance->m_trainedSpeed = limit * SO_SchoolPlayerData::kScale;
  // The limit can be set before there is a player.
  if (const auto& player = School_StateMachineInitializer::Instance) player->ApplyMoveSpeed();
}

float School_DataController::GetJumpSpeed(float moveSpeed) const {
  const Vec2 jump = kSchoolPlayer->limitJumpSpeed;
  // Half of the fastest speed, 40 of 80, gives a jump of 11 and, in GetGravity, -35. Beyond the
  // fastest speed both stay at their ends.
  return glm::mix(jump.x, jump.y, Clamp01(moveSpeed / kSchoolPlayer->limitSpeedMovement.y));
}

float School_DataController::GetGravity(float moveSpeed) const {
  const Vec2 gravity = kSchoolPlayer->limitGravity;
  return glm::mix(gravity.x, gravity.y, Clamp01(moveSpeed / kSchoolPlayer->limitSpeedMovement.y));
}

// Past the first part of the curve points hardly make him faster. They mustn't tire him either: else who comes back
// from an hour on a post can't even run to the treadmill.
float School_DataController::GetRunningStep() const {
  constexpr float kMost = 25;
  // The cap is reached at 800 points, where 800 * 0.03 + 1 = 25. Beyond that rest gives back more
  // in a frame than running takes.
  return std::min(GetStaminaStep(), kMost);
}

bool School_DataController::IsShortOfBreath() const {
  constexpr float kAtLeast = 1.5f;  // seconds that he can run
  // Energy divided by the step is the number of frames he can run; multiplying out avoids the
  // division.
  return m_energy * Time::kFrame < kAtLeast * GetRunningStep();
}

float School_DataController::GetEnergyRatio() const {
  constexpr int kForEachMap = 500000;
  // On the first map 250000 points give 0.5, on the second 0.25. A beginner's 1000 are raised to
  // 0.1.
  return std::clamp(m_energy / static_cast<float>((m_currentMap + 1) * kForEachMap), 0.1f, 1.0f);
}

int School_DataController::GetSpeedTier() const {
  const auto& landmarks = kSchoolPlayer->landmark;
  const auto above = std::ranges::find_if(landmarks, [this](float speed) { return GetBaseMoveSpeed() < speed; });
  // Landmarks have to ascend. With 10, 25 and 81, a speed of 5 gives -1, 12.5 gives 0 and 30 gives
  // 1. Past the last landmark the answer would be -1 again, so that one lies above the fastest
  // speed of 80.
  return above == landmarks.end() ? -1 : static_cast<int>(above - landmarks.begin()) - 1;
}

// --- Checkpoints ---

std::vector<bool> School_DataController::GetCheckpointFlags(int map) const {
  if (map >= 0 && std::cmp_less(map, m_checkpointFlags.size())) return m_checkpointFlags[static_cast<std::size_t>(map)];
  Log::Error("the school has no map {}", map);
  return {};
}

bool School_DataController::IsCheckpointActivated(int map, int index) const {
  // A negative number turns into a huge one here and fails the range check, so the board's -1
  // simply counts as not activated.
  const auto at = static_cast<std::size_t>(map), room = static_cast<std::size_t>(index);
  return at < m_checkpointFlags.size() && room < m_checkpointFlags[at].size() && m_checkpointFlags[at][room];
}

void School_DataController::SetCheckpointActivated(int map, int index, bool activated) {
  const auto at = static_cast<std::size_t>(map), room = static_cast<std::size_t>(index);
  if (at >= m_checkpointFlags.size() || room >= m_checkpointFlags[at].size()) return;
  m_checkpointFlags[at][room] = activated;
  std::string kept;
  for (const bool flag : m_checkpointFlags[at]) kept += flag ? '1' : '0';
  GamePrefs::SetSchoolCheckpointFlags(map, kept);
}
