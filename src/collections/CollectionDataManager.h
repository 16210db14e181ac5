#pragma once

#include "collections/items/EggsData.h"
#include "collections/items/PetItem.h"
#include "collections/items/SO_Rarity.h"
#include "collections/items/SkinWingShopState.h"

#include <array>

// What the player has collected in the current mini-game. One for each scene that has a wheel or a collection.
class CollectionDataManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr int kPetRows = 40, kPetLevels = 3;

  static inline Ref<CollectionDataManager> Instance;

  Asset<SO_ShopData> m_skinData;  // none: the skins of the home screen are worn here, too
  Asset<SO_PetItemDataV2> m_petData = kPets;

  // --- Pets: how many there are of each kind and level ---
  int GetPetCount(int pet, int level) const { return m_petSave.at(pet).at(level); }
  void SetPetSlot(int pet, int level, int count);  // is kept at once
  static const SO_PetItemDataV2& Pets() { return Instance ? *Instance->m_petData : *kPets; }  // of the running game
  static const PetItem& Pet(int index) { return Pets().at(static_cast<std::size_t>(index)); }
  int PetIndex(const PetItem& pet) const { return static_cast<int>(&pet - m_petData->data()); }
  OwnedItems& DiscoveredPets() { return m_discovered; }  // which he has ever had

  // --- Skins and wings ---
  static SkinWingShopState& PlinthSkinController();  // those that are worn here

  // --- Places of the map ---
  static int CurrentLocation();
  static void SetCurrentLocation(int location);
  static bool IsLocationUnlocked(int location);  // the first one always is
  static void UnlockLocation(int location);

  // --- The wheel of fortune ---
  // Every day away adds a spin; a clock that was put back takes them again.
  static int GetSpinsLeft() { return m_spinsLeft; }
  static void SetSpinsLeft(int spins);  // is kept at once

 protected:
  void Wake() override;

 private:
  static void AccrueSpins();
  void LoadPets();

  std::array<std::array<int, kPetLevels>, kPetRows> m_petSave{};
  OwnedItems m_discovered;

  static inline int m_spinsLeft = 0;
};
