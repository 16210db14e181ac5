#pragma once

#include "gameplay/using/EventInteract.h"
#include "gameplay/using/Kestrin_BuyType.h"

class MoneyController;

// Something to use in the school, for nothing, for advertisements or for gems. The player is near it when he stands on
// it, too.
class School_BaseInteract : public EventInteract {
 public:
  void SetPrice(Kestrin_BuyType type, int price);
  Kestrin_BuyType buyType = Kestrin_BuyType::Free;
  int price = 0;                // advertisements or gems, for each time
  Ref<MoneyController> m_gems;  // for those that cost some

  bool CanShowPrompt() const override;
  void OnEnterRange() override;

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void OnInteract() override;
  virtual void Use() = 0;  // it is paid for

 private:
  void OnAdWatched();
};
