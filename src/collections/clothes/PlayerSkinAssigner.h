#pragma once

#include "collections/items/SkinWingShopState.h"
#include "engine/models/Figure.h"

// On the player: he wears the skin that was chosen last, and his pictures show him in it.
class PlayerSkinAssigner : public Component, public ShopStateHolder {
 public:
  static inline Ref<PlayerSkinAssigner> Instance;

  Ref<Figure> m_playerMesh;  // none: the first figure below
  Event<> m_onSkinAssigned;
  bool m_assignAtStart = true;  // off in a game that dresses him by itself

  virtual void ApplySkin(const SkinShopData& skin);  // also one that isn't his

 protected:
  void Wake() override;
  void Begin() override;
};
