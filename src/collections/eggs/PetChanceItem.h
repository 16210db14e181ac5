#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// One of the pets of an egg: how often it comes out, and what it looks like as soon as the player has had it.
class PetChanceItem : public Component {
 public:
  Ref<Image> m_petImage;
  Ref<Text> m_petChance;
  Ref<Object> m_questionMark;

  void Build();
  void SetPet(Sprite picture, int chance, Colour rarity);
  void SetDiscovered(bool discovered);

 private:
  Ref<Image> m_ground;
};
