#pragma once

#include "engine/interface/Text.h"

#include <string>
#include <vector>

// The toasts: short messages that vanish by themselves. While all slots are taken, further ones are dropped.
class UINotify : public Component {
 public:
  static inline Ref<UINotify> Instance;

  static constexpr const char* NOT_ENOUGH_MONEY = "Not enough money!";
  static constexpr const char* NOT_ENOUGH_GEM = "Not enough gems!";
  static constexpr const char* NOT_ENOUGH_CUP = "Not enough cups!";
  static constexpr const char* BAG_FULL = "Your bag is full!";

  void Build();

  std::vector<Ref<Object>> notifies;  // the slots
  std::vector<Ref<Text>> txtNotifies;  // the text of each

  void ShowNotify(std::string_view text);
  void ShowNotEnoughMoney() { ShowNotify(NOT_ENOUGH_MONEY); }
  void ShowNotEnoughGem() { ShowNotify(NOT_ENOUGH_GEM); }
  void ShowNotEnoughCup() { ShowNotify(NOT_ENOUGH_CUP); }
  void ShowBagFull() { ShowNotify(BAG_FULL); }

 protected:
  void Wake() override;

 private:
  std::size_t nextIndex = 0;
  std::vector<bool> busy;
};
