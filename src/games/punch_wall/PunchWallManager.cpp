/*
 * Holds the row as numbers, full and remaining hit points, and notes which body parts have met the
 * level's requirement; the dot on the ascend button follows from those notes.
 */
#include "games/punch_wall/PunchWallManager.h"

void PunchWallManager::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
  CurrentWallHps = TrueWallHps = WallHps;
}

void PunchWallManager::ApplyWallMultiplier() {
  // Starts from WallHps each time, so maps don't compound: 100 with 2 and then 3 ends at 300, not
  // 600.
  for (std::size_t i = 0; i < WallHps.size(); ++i) CurrentWallHps[i] = TrueWallHps[i] = WallHps[i] * WallMultiplier;
  m_wall->transform().SetLocalPosition(PlaceOf(0));
  m_wall->SetWallId(0);
  m_wall->SetHp(TrueWallHps.front(), TrueWallHps.front());
}

void PunchWallManager::CheckAllRequirements() {
  const AscendDataManager& data = *AscendDataManager::Instance;
  for (int i = 0; i < AscendDataManager::kBodyparts; ++i) m_passedCheck[i] = data.MeetsRequirement(i);
  ShowDot();
}

void PunchWallManager::CheckRequirement(int bodypart) {
  const AscendDataManager& data = *AscendDataManager::Instance;
  // A part already noted returns here, so its event isn't raised again with each repetition.
  if (m_passedCheck.at(bodypart) || !data.MeetsRequirement(bodypart)) return;
  m_passedCheck[bodypart] = true;
  OnBodypartReachedRequirement.Raise(bodypart, data.GetAscendLevel());
  ShowDot();
}

bool PunchWallManager::MayAscend() const {
  return std::ranges::count(m_passedCheck, false) == 0 && !AscendDataManager::Instance->IsLastLevel();
}

void PunchWallManager::ShowDot() const {
  if (m_ascendButtonDot) m_ascendButtonDot->SetActive(MayAscend());
}
