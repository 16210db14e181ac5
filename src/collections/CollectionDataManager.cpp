#include "collections/CollectionDataManager.h"

#include "core/GlobalGameSettings.h"
#include "core/MiniGamePrefs.h"
#include "engine/time/Date.h"

namespace {
constexpr int64_t kDay = 24 * 60 * 60, kMostDays = 5;
}

void CollectionDataManager::Wake() {
  if (Instance) return;
  Instance = *this;
  GlobalGameSettings::LoadBestRecord();
  m_spinsLeft = MiniGamePrefs::GetPlayDays();
  AccrueSpins();
}

void CollectionDataManager::SetSpinsLeft(int spins) { MiniGamePrefs::SetPlayDays(m_spinsLeft = spins); }

// Days are counted from the last one that was paid, so that the hours of a started one aren't lost and none is paid
// twice. A clock that was put back neither pays nor takes anything.
void CollectionDataManager::AccrueSpins() {
  const Date now = Date::Now();
  const Date counted = Date::Read(MiniGamePrefs::GetLastSeenTime()).value_or(now);
  const int64_t days = now.SecondsSince(counted) / kDay;
  if (days > 0) SetSpinsLeft(m_spinsLeft + static_cast<int>(std::min(days, kMostDays)));
  const bool keepsHours = now >= counted && days <= kMostDays;
  MiniGamePrefs::SetLastSeenTime((keepsHours ? counted.Plus(days * kDay) : now).ToText());
}
