#pragma once

#include "characters/moving/PlinthStat.h"
#include "collections/trails/ShopCanvasPanel.h"
#include "collections/trails/TrailController.h"
#include "gameplay/gear/GearShopItemUI.h"
#include "ui/ScriptableEventGeneric.h"
#include "ui/money/MoneyController.h"

// Somebody wants to know more of a trail: to hear it.
inline ScriptableEventGeneric<const TrailItem&> TrailButtonEvent;

// Sells trails, for cups or for advertisements. The one that the player draws multiplies a stat of his.
class TrailItemShopPopup : public ShopCanvasPanel {
 public:
  TrailController m_trailController;
  Ref<MoneyController> m_cup;
  Ref<PlinthStat> m_buffStat;          // may be missing
  std::string m_multiplies = "Coins";  // its name for the player
  bool m_canBeHeard = false;           // a tap on its picture raises TrailButtonEvent
  Event<const TrailItem&> OnTrailSelected;

  void Build();
  void Init() override;
  void Show() override;
  void Select(int trail);
  const TrailItem* Selected() const;  // none yet
  bool CanAffordNext() const;         // the first that he doesn't have

 private:
  void LetHear(GearShopItemUI& row, const TrailItem& trail);
  void OnBuy(int trail);
  void Refresh();

  Ref<Object> m_contentTransform;
  Ref<GearShopItemUI> m_buttonTemplate;
  std::vector<Ref<GearShopItemUI>> m_buttons;
  int m_selected = -1;
};
