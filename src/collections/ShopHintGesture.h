#pragma once

#include "collections/boosts/StockItemShopPopup.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/trails/TrailItemShopPopup.h"
#include "ui/lessons/HintGesture.h"

// Points at what the player can afford in a game with cups: a rebirth, else the next boost, else the next trail. Behind
// the button of the shop, a second hand points at the right tab.
class ShopHintGesture : public HintGesture {
 public:
  Ref<RebirthScript> m_rebirthScript;  // a game may lack any of these
  Ref<StockItemShopPopup> m_stockShopPopup;
  std::vector<Ref<TrailItemShopPopup>> m_shopPopups;
  Ref<Transform> m_rebirthButton, m_shopButton;
  std::vector<Ref<Transform>> m_shopTabButtons;  // of the boosts, then of each trail shop

 protected:
  void Begin() override;
};
