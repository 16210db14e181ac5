/*
 * Offers the toasts to the game, as free text or as fixed messages for what the player lacks. The
 * showing is left to NoticeRing; this class adds the plates, the shared instance and the place on
 * the screen.
 */
#pragma once

#include "ui/popups/NoticeRing.h"

// The toasts.
class UINotify : public NoticeRing {
 public:
  static inline Ref<UINotify> Instance;

  static constexpr const char* NOT_ENOUGH_MONEY = "Not enough money!";
  static constexpr const char* NOT_ENOUGH_GEM = "Not enough gems!";
  static constexpr const char* NOT_ENOUGH_CUP = "Not enough cups!";
  static constexpr const char* BAG_FULL = "Your bag is full!";

  UINotify() : NoticeRing(1.5f) {}
  void Build();
  // Needs no instance, as the card is kept apart from it. A later call replaces the card.
  static void StandBelow(const Rect& card);  // at the top of the screen, for as long as it is there

  void ShowNotify(std::string_view text) { ShowNotice(text); }
  void ShowNotEnoughMoney() { ShowNotice(NOT_ENOUGH_MONEY, true); }
  void ShowNotEnoughGem() { ShowNotice(NOT_ENOUGH_GEM, true); }
  void ShowNotEnoughCup() { ShowNotice(NOT_ENOUGH_CUP, true); }
  void ShowBagFull() { ShowNotice(BAG_FULL, true); }

 protected:
  void Wake() override;
};
