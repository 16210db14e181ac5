#pragma once

#include "engine/data/Fields.h"
#include "engine/interface/Sprite.h"

#include <string>

// Something that a list shows. What the player wears or is followed by is the model on its picture:
// "model/skins/ninja".
struct DisplayItem {
  Sprite m_displayIcon;

  std::string Model() const { return m_displayIcon.ModelName(); }
};

// Something that the player can get. Its place in its list is its number in the saved game: new ones go to the end.
struct ShopItem : DisplayItem {
  std::string m_itemName;
  double m_itemPrice = 0;  // in the money of its shop; 0: it costs advertisements only
  int m_itemAdAmount = 0;  // advertisements; 0: it is the player's from the start

  void Fields(const auto& visit) {
    visit("icon", m_displayIcon);
    visit("name", m_itemName);
    visit("price", m_itemPrice);
    visit("ads", m_itemAdAmount);
  }
};
