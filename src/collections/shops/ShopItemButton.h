#pragma once

#include "collections/shops/DisplayItemButton.h"
#include "gameplay/using/AdUnlockTracker.h"

// A card of a shop. Until its item is the player's, it has a lock and says how many advertisements are left.
class ShopItemButton : public DisplayItemButton, public AdUnlockListener {
 public:
  void Build();

  void SetState(int index, bool purchased);
  void SetChosen(bool worn, bool shown);
  int Index() const override { return m_index; }
  void UpdateProgress(int current, int required) override;

 protected:
  void Destroyed() override { ReleaseAction.Raise(*this); }

 private:
  int m_index = 0;
  Ref<Object> m_lockedGraphics, m_wornGraphics;
  Ref<Text> m_adsLeft;
};
