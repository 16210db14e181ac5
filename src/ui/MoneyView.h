#pragma once

#include "engine/interface/Text.h"

// What the player sees of a MoneyController.
class MoneyView : public Component {
 public:
  Ref<Text> m_totalCoinTxt;      // the balance
  Ref<Text> m_jumpCoinTxt;       // what waits to be collected
  Ref<Object> m_jumpCoinObject;  // holds that, and is there only while something waits

  void ShowPotential(double amount);

  // 950, 12.5, 1.2K, 3M: with one decimal, cut off, unless that is 0. Whole numbers hide it below 1000 only.
  static void SetShortNumberText(double value, Text& text, bool integerOnly);
};
