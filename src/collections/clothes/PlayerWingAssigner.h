#pragma once

#include "collections/clothes/WingHolder.h"
#include "collections/items/SkinWingShopState.h"

// On the player: he wears the wings that were chosen last. A skin with a back of its own hides them.
class PlayerWingAssigner : public Component, public ShopStateHolder {
 public:
  static inline Ref<PlayerWingAssigner> Instance;

  Ref<WingHolder> m_playerWings;  // none: the one on its object

  void ShowSelectedWings();

 protected:
  void Wake() override;
  void Begin() override;
};
