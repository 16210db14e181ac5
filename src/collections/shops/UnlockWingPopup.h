#pragma once

#include "collections/shops/OfferPopup.h"

// Offers the wings of a zone, for gems. They are worn at once.
class UnlockWingPopup : public OfferPopup {
 public:
  Ref<MoneyController> m_gemMoneyController;
  std::string m_gives;  // what wings do in this game, such as "<icon=speed> +{}"; none: they only look good

  void Build();
  void SetZone(const AdUnlockListener& zone);

 protected:
  void Buy() override;
  bool ClosesWithAd() const override { return false; }  // who has paid sees none

 private:
  int m_wings = 0;
};
