#pragma once

#include "collections/pets/InventoryPetButton.h"
#include "collections/pets/PlayerPetDisplay.h"
#include "collections/shops/ListDisplayPopup.h"
#include "engine/objects/NotCopied.h"

#include <map>
#include <memory>

// The player's pets. The first three can be worn: they are beside him and make him earn more. Three equal ones make a
// better one. Everything but what is worn and locked is kept at once.
class InventoryListDisplayPopup : public ListDisplayPopup {
 public:
  static constexpr int kRoom = 60, kWorn = 3;

  Event<double> OnMultiplier;           // what a pet adds that is worn now; below 0: it no longer is
  Ref<PlayerPetDisplay> m_petAssigner;  // may be missing
  Ref<Transform> m_bagIcon;             // of the button that opens this: it pulses when there is something new
  Ref<Object> m_redDot;                 // on that button
  bool UsePercentageDisplay = true;
  std::string m_whereFrom = "Hatch an egg!";  // is written where there are none yet

  void Build();
  void Show() override;

  // Add one, saved, to give the player a pet: ask IsFull before he pays.
  void AddPets(const PetItemStruct& key, bool save, int amount);
  void RemovePets(const PetItemStruct& key, int count);  // the first of them
  bool IsFull() const;                                   // and tells the player
  bool HasRoom() const { return Count() < kRoom; }       // without a word
  void EquipBest();
  bool HasFreeSlot() const { return FreeSlot() >= 0; }

  void SetEquipped(int slot, bool on);
  void SelectButton(InventoryPetButton& button) { Select(button.Pet()); }
  void ShowRedDot(bool on);

  void Equip();
  void Unequip();
  void Craft();
  void Delete();
  void ToggleLock();

  const std::vector<std::unique_ptr<OwnedPet>>& Pets() const { return *m_pets; }  // as they are shown
  const OwnedPet* Selected() const { return m_selected; }

 protected:
  void Setup() override;
  void BindButtons() override;
  virtual void ShowMultiplier(Text& text, double multiplier) const;  // of the chosen pet

 private:
  void Select(const OwnedPet* pet);
  void ShowInfo();
  void ShowPets();
  void SortFrom(int start);
  void Remove(const std::vector<OwnedPet*>& pets);
  void Save(const InventoryPetItem& kind) const;
  int FreeSlot() const;  // -1: none
  int WeakestSlot() const;
  int Count() const { return static_cast<int>(m_pets->size()); }
  int PlaceOf(const OwnedPet* pet) const;

  std::map<PetItemStruct, InventoryPetItem> m_petItemDict;
  NotCopied<std::vector<std::unique_ptr<OwnedPet>>> m_pets;
  const OwnedPet* m_selected = nullptr;

  Ref<InventoryPetButton> m_buttonTemplate;
  std::vector<Ref<InventoryPetButton>> m_buttonList;  // for the first so many pets
  Ref<ButtonEffectLogic> m_equipButton, m_unequipButton, m_craftButton, m_equipBestButton, m_deleteButton, m_lockButton;
  Ref<Object> m_infoZone;
  Ref<Text> m_hint;  // while none is chosen
  Ref<Text> m_name, m_multiplierText, m_numOfPets, m_equippedAmount;
  Ref<Image> m_previewBackground;
};
