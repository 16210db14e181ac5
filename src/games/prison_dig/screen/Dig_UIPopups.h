#pragma once

#include "engine/interface/ScrollView.h"
#include "games/prison_dig/Dig_Assets.h"
#include "ui/popups/BasePopup.h"

// A kind of find in the bag.
class Dig_UIInventoryItem : public Component {
 public:
  void Build();
  void Setup(const Dig_ItemData& data, int count);

 private:
  Ref<Image> icon;
  Ref<Text> nameText, priceText;
};

// What is in his bag. An advertisement sells it all, wherever he is.
class Dig_InventoryPopup : public BasePopup {
 public:
  void Build();
  void Init() override;
  void Show() override;
  void Hide() override;

 private:
  void SellAndClose();

  Ref<ScrollView> m_list;
  Ref<Text> capacityText, sumPaperText;
  Ref<ButtonEffectLogic> sellAllButton;
  std::vector<Ref<Dig_UIInventoryItem>> rows;  // hidden ones are used again
};

// He is too tired to dig: an advertisement fills him up.
class Dig_RefillEnergyPopup : public BasePopup {
 public:
  void Build();
  void Init() override;
  void Show() override;
  void Hide() override;

 private:
  void Refill();

  Ref<Text> m_advice;
  Ref<ButtonEffectLogic> refillButton;
};
