#pragma once

#include "ui/money/PriceButton.h"
#include "ui/popups/BasePopup.h"

// A rebirth for money: each costs more than the last. A game says what it means.
class PaidRebirthPopup : public BasePopup {
 public:
  Ref<MoneyController> m_money;
  Ref<PriceButton> rebirthButton;

  void Build() {
    AddRebirth([] {});
  }
  void Init() override;
  void Show() override;
  void Hide() override;
  double Price() const;

 protected:
  template <std::invocable Contents>
  void AddRebirth(const Contents& contents) {
    AddDialog({.title = "Rebirth", .colour = Colours::Purple}, [&] {
      contents();
      rebirthButton = Add<PriceButton>("Rebirth", {.size = {280, 100}});
    });
  }
  virtual int RebirthCount() const = 0;
  virtual void Rebirth() = 0;  // it is paid for
  virtual void ShowNumbers() { rebirthButton->Ask(Price(), m_money); }

 private:
  void OnRebirthClicked();
};
