#pragma once

#include "games/base_stealing/houses/NoInteract.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Buys, sells or steals the creature that it stands over.
class ButtonInteract : public Component {
 public:
  void Build();

  Ref<ButtonEffectLogic> buttonInteract;
  Ref<Text> titleText, priceText;
  Ref<Object> adsIcon;

  void Init(ButtonInteractType type, int64_t price, bool needsAd);

 protected:
  void Wake() override;

 private:
  void OnInteractClicked();
  void ShowIfAffordable();

  bool m_needsAd = false;
  int64_t m_price = 0;  // of what is for sale
};
