#pragma once

#include "games/base_stealing/houses/NoInteract.h"
#include "ui/popups/BasePopup.h"

class ButtonInteract;
class InventoryPopup;
class UIGamePlay;

// The screens of the yard, and what the button on the nearest creature does.
class Pilferix_UIController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Registers;  // buttons register when they wake
  static inline Ref<Pilferix_UIController> Instance;

  // Each may be missing; the buttons of those that are don't show.
  Ref<BasePopup> collectionPopup, rebirthPopup, renamePopup, storePopup, freeMoneyPopup, luckyPopup, baseSkinPopup,
      serverLuckyPopup;
  Ref<InventoryPopup> inventoryPopup;
  Ref<UIGamePlay> uiGamePlay;
  Ref<Object> m_beeFilter;

  void SetInteract(ButtonInteractType type, int64_t price, bool needsAd);
  void ShowInteractButton(bool shown);
  void RegisterInteractButton(ButtonInteract& button);
  void SetBeeFilter(bool shown) { m_beeFilter->SetActive(shown); }

 protected:
  void Wake() override { Instance = *this; }

 private:
  ButtonInteractType m_interactType = ButtonInteractType::Default;
  int64_t m_interactPrice = 0;
  bool m_interactNeedsAd = false;
  Ref<ButtonInteract> m_interactButton;
};
