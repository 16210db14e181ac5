/*
 * Draws one pet of an egg as a tile in its rarity's colour with the chance beneath; SetDiscovered
 * leaves either the picture or the question mark visible.
 */
#include "collections/eggs/PetChanceItem.h"

#include "engine/scenes/Scene.h"

void PetChanceItem::Build() {
  Rect::Of(*this).Hang({}, {100, 132});
  m_ground = Add<Image>("Ground", {.at = At::Top(), .size = Vec2(100), .box = {.round = 24}});
  const Inside inside(*m_ground);
  m_petImage = Add<Image>("Pet", {.size = Vec2(88)});
  m_questionMark = Add<Image>("Unknown", {.size = Vec2(64), .sprite = "question"}).object();
  m_petChance = Add<Text>("Chance", {.at = At::Bottom(-32), .textSize = 26, .colour = Colours::Slate});
}

void PetChanceItem::SetPet(Sprite picture, int chance, Colour rarity) {
  m_petImage->SetSprite(picture);
  m_petChance->Format("{} %", chance);
  m_ground->SetColour(rarity);
}

void PetChanceItem::SetDiscovered(bool discovered) {
  // Both lie at the same place and Build leaves both on, so they are switched together.
  m_questionMark->SetActive(!discovered);
  m_petImage->object().SetActive(discovered);
}
