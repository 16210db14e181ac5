/*
 * Runs the player's bag of pets. The order of m_pets carries meaning: its first kWorn places are
 * the slots for worn pets, and the same numbers go to the models beside the player. Pets of the
 * same sort and level share one entry in m_petItemDict, which holds their amount and strength.
 * Setup fills the bag from the saved counts; later changes go through AddPets and Remove, which
 * save the new amount. Whatever moves pets within the slots takes them off first, and ShowPets
 * then redraws the buttons and the details of the chosen pet.
 */
#include "collections/pets/InventoryListDisplayPopup.h"

#include "collections/CollectionDataManager.h"
#include "collections/items/SO_Rarity.h"
#include "collections/shops/ItemName.h"
#include "core/UINotify.h"
#include "engine/interface/ScrollView.h"
#include "engine/program/Log.h"
#include "engine/time/Tween.h"

// --- The dialog ---

void InventoryListDisplayPopup::Build() {
  AddDialog({.title = "My pets", .colour = Colours::Orange, .gap = 14}, [this] {
    Add<Rect>("Chosen", {.size = {548, 236}}, [this] {
      m_hint = Add<Text>("Hint", {.textSize = 40, .colour = Colours::Slate});
      m_infoZone =
          Add<Rect>("Pet", {.at = At::Fill()}, [this] {
            m_previewBackground = Add<Image>("Ground", {.at = At::Left(), .size = Vec2(204), .box = {.round = 32}});
            m_previewImage = Add<Image>("Preview", {.at = At::Left(10), .size = Vec2(184)});
            m_name = Add<Text>("Name", {.at = At::TopLeft(216, 4), .size = {332, 46}, .textSize = 42});
            m_multiplierText = Add<Text>(
                "Strength", {.at = At::TopLeft(216, 52), .size = {332, 36}, .textSize = 30, .colour = Colours::Slate});
            const auto add = [](const char* name, At at, float width, const char* text, Colour colour) {
              return Ref(Add<ButtonEffectLogic>(
                  name, {.at = at, .size = {width, 66}, .text = text, .colour = colour, .textSize = 30}));
            };
            // These two share one place; ShowInfo shows the one that fits the chosen pet.
            m_equipButton = add("Wear", At::TopLeft(216, 94), 160, "Wear", Colours::Green);
            m_unequipButton = add("Take off", At::TopLeft(216, 94), 160, "Take off", Colours::Grey);
            m_craftButton = add("Craft", At::TopLeft(388, 94), 160, "1/3", Colours::Purple);
            m_lockButton = add("Lock", At::TopLeft(216, 168), 160, "Lock", Colours::Blue);
            m_deleteButton = add("Let go", At::TopLeft(388, 168), 160, "Let go", Colours::Red);
          }).object();
    });
    m_contentTransform =
        Add<ScrollView>("Pets", {.size = {580, 470}, .gap = 10, .padding = 10, .columns = 5}).Contents().object();
    Add<Row>({.gap = 24}, [this] {
      m_numOfPets = Add<Text>("Room", {.size = {130, 44}, .textSize = 32, .colour = Colours::Slate});
      m_equipBestButton = Add<ButtonEffectLogic>(
          "Wear the best", {.size = {270, 84}, .text = "Wear the best", .colour = Colours::Green, .textSize = 32});
      m_equippedAmount = Add<Text>("Worn", {.size = {130, 44}, .textSize = 32, .colour = Colours::Slate});
    });
  });
  const AsTemplate templates;
  m_buttonTemplate = Add<InventoryPetButton>("Pet");
}

void InventoryListDisplayPopup::Show() {
  ListDisplayPopup::Show();
  // Opening the bag counts as having seen the new pets.
  ShowRedDot(false);
}

void InventoryListDisplayPopup::BindButtons() {
  const auto bind = [this](const Ref<ButtonEffectLogic>& button, void (InventoryListDisplayPopup::*operation)()) {
    button->OnClick.Add(*this, operation);
  };
  bind(m_equipButton, &InventoryListDisplayPopup::Equip);
  bind(m_unequipButton, &InventoryListDisplayPopup::Unequip);
  bind(m_craftButton, &InventoryListDisplayPopup::Craft);
  bind(m_equipBestButton, &InventoryListDisplayPopup::EquipBest);
  bind(m_deleteButton, &InventoryListDisplayPopup::Delete);
  bind(m_lockButton, &InventoryListDisplayPopup::ToggleLock);
}

void InventoryListDisplayPopup::Setup() {
  // The buttons are made once and belong to places, not to pets: ShowPets gives the button at
  // place i whatever pet is there.
  for (int i = 0; i < kRoom; ++i) {
    auto& button = Copy(*m_buttonTemplate, CopyTo{.parent = m_contentTransform.Get()});
    button.usePercent = UsePercentageDisplay;
    button.Init(nullptr);
    button.ButtonSelectedAction.Add(*this, &InventoryListDisplayPopup::SelectButton);
    m_buttonList.emplace_back(button);
  }
  const CollectionDataManager& collection = *CollectionDataManager::Instance;
  const SO_PetItemDataV2& pets = *collection.m_petData;
  for (int pet = 0; pet < static_cast<int>(pets.size()); ++pet)
    for (int level = 0; level <= InventoryPetItem::kHighestLevel; ++level)
      // No more than fit: a damaged number would fill all memory.
      if (const int count = std::min(collection.GetPetCount(pet, level), kRoom); count > 0)
        AddPets({&pets[static_cast<std::size_t>(pet)], level}, false, count);
  // The save gives only amounts, so the strongest are put on at the start.
  EquipBest();
}

// --- The pets ---

void InventoryListDisplayPopup::AddPets(const PetItemStruct& key, bool save, int amount) {
  // Finds the entry of this sort and level or makes it. Each pet keeps a pointer to it, so a
  // changed amount shows for all of them.
  InventoryPetItem& kind = m_petItemDict.try_emplace(key, key).first->second;
  kind.m_amount += amount;
  // New pets go to the end and are not sorted in; Craft relies on this to find the one it has
  // made.
  for (int i = 0; i < amount; ++i) m_pets->push_back(std::make_unique<OwnedPet>(OwnedPet{&kind}));
  ShowPets();
  // Setup passes false: what has just been read need not be written back, nor announced as new.
  if (!save) return;
  Save(kind);
  ShowRedDot(true);
}

void InventoryListDisplayPopup::RemovePets(const PetItemStruct& key, int count) {
  std::vector<OwnedPet*> gone;
  // Only collected here, since Remove erases from the list that this loop walks through. If there
  // are too few, those found still go.
  for (const auto& pet : *m_pets)
    if (pet->kind->m_key == key && static_cast<int>(gone.size()) < count) gone.push_back(pet.get());
  if (static_cast<int>(gone.size()) < count)
    Log::Error("the bag has {} of {} pets '{}'", gone.size(), count, key.m_petItem->m_itemName);
  Remove(gone);
}

// All are taken off before any moves up: the models beside the player belong to places.
void InventoryListDisplayPopup::Remove(const std::vector<OwnedPet*>& pets) {
  for (int slot = 0; slot < kWorn; ++slot) SetEquipped(slot, false);
  for (const OwnedPet* pet : pets) {
    auto& kind = m_petItemDict.at(pet->kind->m_key);
    --kind.m_amount;
    Save(kind);
    // The choice is dropped before the erasing, which destroys the pet; otherwise m_selected would
    // point to nothing.
    if (m_selected == pet) m_selected = nullptr;
    m_pets->erase(m_pets->begin() + PlaceOf(pet));
  }
  // Pets may have moved up into the slots, so they are filled anew with the strongest, whatever he
  // wore before.
  EquipBest();
}

void InventoryListDisplayPopup::Save(const InventoryPetItem& kind) const {
  CollectionDataManager& collection = *CollectionDataManager::Instance;
  // Writes the whole amount, not the difference, so saving twice does no harm.
  collection.SetPetSlot(collection.PetIndex(kind.Pet()), kind.m_key.m_level, kind.m_amount);
}

bool InventoryListDisplayPopup::IsFull() const {
  // More than a question: each call with a full bag also shows the message. HasRoom asks silently.
  if (!HasRoom() && UINotify::Instance) UINotify::Instance->ShowBagFull();
  return !HasRoom();
}

int InventoryListDisplayPopup::PlaceOf(const OwnedPet* pet) const {
  // For a pet that is not in the bag this gives the number of pets, a place past the end.
  return static_cast<int>(std::ranges::find(*m_pets, pet, &std::unique_ptr<OwnedPet>::get) - m_pets->begin());
}

// --- Those that are worn ---

void InventoryListDisplayPopup::SetEquipped(int slot, bool on) {
  // With fewer pets than slots the rest are skipped, so callers may run through all kWorn.
  if (slot >= Count()) return;
  OwnedPet& pet = *(*m_pets)[static_cast<std::size_t>(slot)];
  // Without a change nothing is raised. Otherwise taking off a pet twice would subtract its
  // strength twice.
  if (std::exchange(pet.worn, on) == on) return;
  const double multiplier = pet.kind->m_currentMultiplier;
  // Listeners get the difference, not the sum: a pet of 0.5 raises 0.5 when put on and -0.5 when
  // taken off.
  OnMultiplier.Raise(on ? multiplier : -multiplier);
  if (m_petAssigner) m_petAssigner->ShowPet(slot, on ? &pet.kind->Pet() : nullptr);
}

void InventoryListDisplayPopup::EquipBest() {
  // Off before the sorting: afterwards a slot may hold another pet, and the wrong strength would
  // be subtracted.
  for (int slot = 0; slot < kWorn; ++slot) SetEquipped(slot, false);
  SortFrom(0);
  for (int slot = 0; slot < kWorn; ++slot) SetEquipped(slot, true);
  ShowPets();
}

int InventoryListDisplayPopup::FreeSlot() const {
  for (int slot = 0; slot < kWorn; ++slot)
    if (slot >= Count() || !(*m_pets)[static_cast<std::size_t>(slot)]->worn) return slot;
  return -1;
}

int InventoryListDisplayPopup::WeakestSlot() const {
  const auto strength = [](const auto& pet) { return pet->kind->m_currentMultiplier; };
  // Looks at the first kWorn places without checking that they exist, so it may be called only
  // when no slot is free. Among equals the first is taken.
  return static_cast<int>(std::ranges::min_element(m_pets->begin(), m_pets->begin() + kWorn, {}, strength) -
                          m_pets->begin());
}

void InventoryListDisplayPopup::SortFrom(int start) {
  // A start past the end would give an invalid range, as when Equip sorts the rest of a bag with
  // fewer than kWorn pets.
  if (start < Count())
    std::stable_sort(m_pets->begin() + start, m_pets->end(), [](const auto& a, const auto& b) {
      return a->kind->m_currentMultiplier > b->kind->m_currentMultiplier;
    });
}

// --- Buttons ---

void InventoryListDisplayPopup::Equip() {
  if (!m_selected || m_selected->worn) return;
  // The slot is within the bag even if that holds fewer than kWorn pets: the chosen one is not
  // worn, so FreeSlot stops at its place at the latest.
  const int slot = HasFreeSlot() ? FreeSlot() : WeakestSlot();
  SetEquipped(slot, false);
  // The two change places, so the pet that was in the slot goes to where the chosen one was.
  std::swap((*m_pets)[static_cast<std::size_t>(slot)], (*m_pets)[static_cast<std::size_t>(PlaceOf(m_selected))]);
  SetEquipped(slot, true);
  // Only those behind the slots are sorted; the worn ones must keep their places.
  SortFrom(kWorn);
  ShowPets();
}

void InventoryListDisplayPopup::Unequip() {
  if (!m_selected || !m_selected->worn) return;
  // The pet stays where it is, and FreeSlot finds its slot for the next one.
  SetEquipped(PlaceOf(m_selected), false);
  ShowPets();
}

void InventoryListDisplayPopup::Craft() {
  if (!m_selected || !m_selected->kind->CanCraft()) return;
  // A copy, because RemovePets may destroy the chosen pet and clear m_selected.
  const PetItemStruct kind = m_selected->kind->m_key, better{kind.m_petItem, kind.m_level + 1};
  RemovePets(kind, InventoryPetItem::kForTheNextLevel);
  AddPets(better, true, 1);
  // Taken before EquipBest sorts the bag. The pointer stays good, since sorting moves only the
  // owning pointers and not the pets.
  const OwnedPet* made = m_pets->back().get();
  EquipBest();
  Select(made);
}

void InventoryListDisplayPopup::Delete() {
  if (!m_selected) return;
  if (m_selected->locked) {
    if (UINotify::Instance) UINotify::Instance->ShowNotify("This pet is locked!");
    return;
  }
  // Noted now, as the pet is gone afterwards. Of ten pets, letting go the one at 9 leaves nine, so
  // no pet is at that place and none is chosen.
  const int place = PlaceOf(m_selected);
  Remove({(*m_pets)[static_cast<std::size_t>(place)].get()});
  // The one that has moved up, but never one that he wears: quick taps would take his best.
  const OwnedPet* next = place < Count() ? (*m_pets)[static_cast<std::size_t>(place)].get() : nullptr;
  Select(next && !next->worn ? next : nullptr);
}

void InventoryListDisplayPopup::ToggleLock() {
  if (!m_selected) return;
  // m_selected is read-only, so the change goes through the bag's own pointer. Delete refuses a
  // pet that is locked.
  OwnedPet& pet = *(*m_pets)[static_cast<std::size_t>(PlaceOf(m_selected))];
  pet.locked = !pet.locked;
  ShowPets();
}

// --- What is seen ---

void InventoryListDisplayPopup::Select(const OwnedPet* pet) {
  m_selected = pet;
  ShowPets();
}

void InventoryListDisplayPopup::ShowPets() {
  int worn = 0;
  for (int i = 0; i < static_cast<int>(m_buttonList.size()); ++i) {
    // Buttons beyond the last pet get none and so become empty.
    const OwnedPet* pet = i < Count() ? (*m_pets)[static_cast<std::size_t>(i)].get() : nullptr;
    m_buttonList[static_cast<std::size_t>(i)]->ShowPet(pet);
    m_buttonList[static_cast<std::size_t>(i)]->SetChosen(pet && pet == m_selected);
    worn += pet && pet->worn;
  }
  m_numOfPets->Format("{}/{}", Count(), kRoom);
  m_equippedAmount->Format("<icon=check> {}/{}", worn, kWorn);
  ShowInfo();
}

void InventoryListDisplayPopup::ShowInfo() {
  m_infoZone->SetActive(m_selected);
  m_hint->object().SetActive(!m_selected);
  m_hint->SetText(m_pets->empty() ? m_whereFrom : "Tap a pet!");
  // Also called without a pet, so that the one shown before does not stay; hence it comes before
  // the return.
  ShowItem(m_selected ? m_selected->kind : nullptr);
  if (!m_selected) return;
  const InventoryPetItem& kind = *m_selected->kind;
  // Takes indices from 0 to 4 and throws for others.
  const CollectibleRarity_SO& rarity = SO_Rarity::Of(kind.Pet().m_rarityIndex);
  ShowItemName(*m_name, kind.Pet(), kind.Pet().m_rarityIndex >= 4);
  m_previewBackground->SetColour(rarity.m_rarityColor);
  ShowMultiplier(*m_multiplierText, kind.m_currentMultiplier);
  m_equipButton->object().SetActive(!m_selected->worn);
  m_unequipButton->object().SetActive(m_selected->worn);
  // The amount covers all pets of this sort and level, worn ones too, and may exceed what is
  // needed.
  m_craftButton->Label()->Format("Craft {}/{}", kind.m_amount, InventoryPetItem::kForTheNextLevel);
  m_craftButton->SetInteractable(kind.CanCraft());
  m_lockButton->SetText(m_selected->locked ? "Unlock" : "Lock");
}

void InventoryListDisplayPopup::ShowMultiplier(Text& text, double multiplier) const {
  ShowPetMultiplier(text, multiplier, UsePercentageDisplay);
}

void InventoryListDisplayPopup::ShowRedDot(bool on) {
  if (m_redDot) m_redDot->SetActive(on);
  if (!m_bagIcon) return;
  // The pulse is endless and AddPets may ask for it again, so the old one is stopped first and the
  // size reset. Switched off in mid-pulse, the icon would otherwise stay enlarged.
  StopTweens(*m_bagIcon);
  m_bagIcon->SetLocalScale(1);
  if (on) Tween(*m_bagIcon).ScaleTo(1.25f).From(1).For(0.5f).Repeat(kEndless, Cycle::ThereAndBack);
}
