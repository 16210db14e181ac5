#include "games/punch_wall/PunchWallManager.h"

#include "games/punch_wall/AscendDataManager.h"

void PunchWallManager::Wake() {
  if (Instance) return object().Destroy();
  Instance = *this;
  CurrentWallHps = TrueWallHps = WallHps;
}

void PunchWallManager::ApplyWallMultiplier() {
  for (std::size_t i = 0; i < WallHps.size(); ++i) CurrentWallHps[i] = TrueWallHps[i] = WallHps[i] * WallMultiplier;
  m_wall->transform().SetLocalPosition(PlaceOf(0));
  m_wall->SetWallId(0);
  m_wall->SetHp(TrueWallHps.front(), TrueWallHps.front());
}

void PunchWallManager::CheckAllRequirements() {
  const AscendDataManager& data = *AscendDataManager::Instance;
  m_passedCheck.assign(AscendDataManager::kBodyparts, false);
  for (int i = 0; i < AscendDataManager::kBodyparts; ++i) m_passedCheck[i] = data.MeetsRequirement(i);
  m_cnt = static_cast<int>(std::ranges::count(m_passedCheck, true));
  ShowDot();
}

void PunchWallManager::CheckRequirement(int bodypart) {
  const AscendDataManager& data = *AscendDataManager::Instance;
  if (m_passedCheck.at(bodypart)) return;
  if (data.MeetsRequirement(bodypart)) {
    m_passedCheck[bodypart] = true;
    ++m_cnt;
    OnBodypartReachedRequirement.Raise(bodypart, data.GetAscendLevel());
  }
  ShowDot();
}

bool PunchWallManager::MayAscend() const {
  return m_cnt == AscendDataManager::kBodyparts && !AscendDataManager::Instance->IsLastLevel();
}

void PunchWallManager::ShowDot() const {
  if (m_ascendButtonDot) m_ascendButtonDot->SetActive(MayAscend());
}
