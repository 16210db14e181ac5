/*
 * Fills a card of the bag for one pet: Build lays it out, Init passes a tap on as
 * ButtonSelectedAction with the card itself, and ShowPet writes the pet's state into it. The card
 * only points to the pet, so whoever owns the pet must keep it until ShowPet gets another or none.
 */
#include "collections/pets/InventoryPetButton.h"

#include "collections/items/SO_Rarity.h"
#include "engine/scenes/Scene.h"
#include "ui/money/ShortNumber.h"

namespace {
constexpr Vec2 kSize{104, 112};
}

void ShowPetMultiplier(Text& text, double multiplier, bool percent) {
  // Rounded to whole percents: 0.125 becomes 12.5, then "+13 %".
  if (percent)
    text.Format("+{} %", ShortNumber(std::round(multiplier * 100)));
  else
    text.Format("+{}", ShortNumber(multiplier));
}

void InventoryPetButton::Build() {
  DisplayItemButton::Build({.size = kSize});
  m_chosen = Add<Image>("Chosen", {.at = At::Fill(-6), .colour = Colours::Ink, .box = {.round = 38}});
  m_chosen->object().MoveFirst();  // a rim, as the rest of it is behind the button
  m_chosen->Enable(false);
  const Inside inside(*m_selectButton);
  m_multiplierText = Add<Text>("Strength", {.at = At::Bottom(9), .size = {96, 26}, .textSize = 24});
  m_levelText = Add<Text>("Level", {.at = At::TopLeft(6, 4), .textSize = 22});
  m_selectedTick = Add<Image>("Worn", {.at = At::TopRight(-6, -6), .size = {38, 38}, .sprite = "check"});
  m_lockedGraphic = Add<Image>("Locked", {.at = At::TopRight(-2, 30), .size = {30, 30}, .sprite = "lock"});
}

void InventoryPetButton::Init(const DisplayItem* item) {
  DisplayItemButton::Init(item);
  m_selectButton->OnClick.Add(*this, [this] { ButtonSelectedAction.Raise(*this); });
}

void InventoryPetButton::ShowPet(const OwnedPet* pet) {
  // Must come before ShowMultiplier, which takes the pet from m_pet.
  m_pet = pet;
  object().SetActive(pet);
  // Without a pet the card is already switched off; going on would read the kind of a null pet.
  if (!pet) return Show(nullptr);
  Show(pet->kind);
  m_selectButton->SetColour(SO_Rarity::Of(pet->kind->Pet().m_rarityIndex).m_rarityColor);
  ShowMultiplier(*m_multiplierText);
  constexpr const char* kStars[] = {"", "<icon=star>", "<icon=star><icon=star>"};
  // The level is the index, so kStars needs an entry for each level from 0 to kHighestLevel, which
  // is 2.
  m_levelText->SetText(kStars[pet->kind->m_key.m_level]);
  m_selectedTick->Enable(pet->worn);
  m_lockedGraphic->Enable(pet->locked);
}
