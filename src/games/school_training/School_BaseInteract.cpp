/*
 * Settles the payment before Use runs: gems are taken at once, advertisements are counted until
 * the price is reached, and what is free goes straight through. While turned on, the object is
 * listed in Kestrin_InteractRegistry.
 */
#include "games/school_training/School_BaseInteract.h"

#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "ui/money/MoneyController.h"

// Change the price through here: m_hasAds and countAds follow from it and would otherwise stay as
// they were.
void School_BaseInteract::SetPrice(Kestrin_BuyType type, int amount) {
  buyType = type;
  price = amount;
  m_hasAds = type == Kestrin_BuyType::Ads;
  countAds = m_hasAds ? amount : 0;
}

// Where there are no advertisements, nobody is offered one.
bool School_BaseInteract::CanShowPrompt() const {
  return EventInteract::CanShowPrompt() && (!m_hasAds || Utils_UIController::on_off_reward_button());
}

void School_BaseInteract::TurnedOn() { Kestrin_InteractRegistry::Register(*this); }

void School_BaseInteract::TurnedOff() {
  Kestrin_InteractRegistry::Unregister(*this);
  EventInteract::TurnedOff();
}

void School_BaseInteract::OnEnterRange() {
  EventInteract::OnEnterRange();
  const auto& button = IndicatorController::Instance;
  if (buyType == Kestrin_BuyType::Currency && button)
    button->ShowPriceIndicator(IndicatorPlace(), nameIndicator, *m_gems, price, [self = Ref(*this)] {
      // The button may keep this call for longer than the object lives.
      if (self) self->Interact();
    });
}

void School_BaseInteract::OnInteract() {
  switch (buyType) {
    case Kestrin_BuyType::Ads:
      if (curAds < countAds) ShowRewardedFor(*this, where::rw_school_tranining, &School_BaseInteract::OnAdWatched);
      break;
    case Kestrin_BuyType::Currency:
      if (m_gems->TrySpend(price)) Use();
      break;
    default: Use();
  }
}

void School_BaseInteract::OnAdWatched() {
  // With a price of 3, the first two advertisements raise the count to 1 and 2; the third sets it
  // back to 0 and calls Use.
  if (++curAds < countAds) {
    if (IsInRange()) OnEnterRange();  // with the new count
    return;
  }
  curAds = 0;
  Use();
}
