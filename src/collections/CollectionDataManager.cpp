/*
 * Keeps the collection of the current mini-game in memory and passes changes on to MiniGamePrefs.
 * The manager that registers as Instance loads the spins, adds those for the days gone by and then
 * reads the pets. Spins are static and shared, while the pet counts belong to the object.
 */
#include "collections/CollectionDataManager.h"

#include "core/GlobalGameSettings.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/time/Date.h"

namespace {

constexpr int64_t kDay = 24 * 60 * 60, kMostDays = 5;
constexpr int kMostSpins = 1'000'000;  // more are damage

constexpr OwnedItems::Place kDiscoveredPets{
    [](int) { return MiniGamePrefs::GetOwnedPetFlags(); },
    [](const std::string& flags, int) { MiniGamePrefs::SetOwnedPetFlags(flags); }};

}  // namespace

void CollectionDataManager::Wake() {
  // While another manager is registered, this one loads nothing and its pet counts stay zero.
  if (Instance) return;
  Instance = *this;
  GlobalGameSettings::LoadBestRecord();
  // Must come before AccrueSpins(), which adds to this number.
  m_spinsLeft = std::clamp(MiniGamePrefs::GetPlayDays(), 0, kMostSpins);
  AccrueSpins();
  if (m_skinData)
    With<SkinWingShopState>([this](SkinWingShopState& shop) {
      shop.m_skinData = m_skinData;
      shop.m_skinScope = GamePrefs::CurrentMinigame;
    });
  LoadPets();
}

// --- Pets ---

void CollectionDataManager::LoadPets() {
  m_discovered = OwnedItems(kDiscoveredPets);
  for (int pet = 0; pet < kPetRows; ++pet)
    for (int level = 0; level < kPetLevels; ++level)
      m_petSave[pet][level] = std::max(0, MiniGamePrefs::GetPetSlot(pet, level));
}

void CollectionDataManager::SetPetSlot(int pet, int level, int count) {
  // at() throws for a pet or level out of range, before anything is saved.
  m_petSave.at(pet).at(level) = count;
  MiniGamePrefs::SetPetSlot(pet, level, count);
}

// --- Skins and wings ---

SkinWingShopState& CollectionDataManager::PlinthSkinController() {
  auto* own = Instance ? Instance->Find<SkinWingShopState>() : nullptr;
  return own ? *own : GlobalGameSettings::PlinthSkinController();
}

// --- Places ---

int CollectionDataManager::CurrentLocation() { return MiniGamePrefs::GetCurrentMap(); }
void CollectionDataManager::SetCurrentLocation(int location) { MiniGamePrefs::SetCurrentMap(location); }
bool CollectionDataManager::IsLocationUnlocked(int location) {
  return location == 0 || MiniGamePrefs::IsMapUnlocked(location);
}
void CollectionDataManager::UnlockLocation(int location) { MiniGamePrefs::SetMapUnlocked(location, true); }

// --- Spins ---

void CollectionDataManager::SetSpinsLeft(int spins) { MiniGamePrefs::SetPlayDays(m_spinsLeft = spins); }

// Days are counted from the last one that was paid, so that the hours of a started one aren't lost and none is paid
// twice.
void CollectionDataManager::AccrueSpins() {
  const Date now = Date::Now();
  // Without a readable time the count starts now: zero days, no spins.
  const Date counted = Date::Read(MiniGamePrefs::GetLastSeenTime()).value_or(now);
  const int64_t days = now.SecondsSince(counted) / kDay;
  // A clock that was put back by years takes no more than it has given.
  const int64_t spins = m_spinsLeft + std::clamp(days, -kMostDays, kMostDays);
  // With 3 spins and a clock put back by 5 days the sum is -2, and 0 is kept.
  if (days != 0) SetSpinsLeft(static_cast<int>(std::max<int64_t>(0, spins)));
  const bool keepsHours = std::abs(days) <= kMostDays;
  // After 50 hours two days are paid and the stored time moves on by 48 hours, which leaves 2 for
  // the next visit. Beyond five days the rest is dropped and counting starts from now.
  MiniGamePrefs::SetLastSeenTime((keepsHours ? counted.Plus(days * kDay) : now).ToText());
}
