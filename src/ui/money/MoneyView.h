#pragma once

#include "engine/interface/Text.h"

#include <optional>

// What the player sees of a MoneyController.
class MoneyView : public Component {
 public:
  Ref<Text> m_totalCoinTxt;      // the balance
  Ref<Text> m_jumpCoinTxt;       // what waits to be collected
  Ref<Object> m_jumpCoinObject;  // holds that, and is there only while something waits

  void ShowBalance(double amount);  // hops: lime when there is more than before, coral when there is less
  void ShowPotential(double amount);

  // --- Short numbers (see ShortNumber) ---

  static void SetShortNumberText(double value, Text& text, bool integerOnly);
  static std::string ToShortNumberText(double value, bool integerOnly);
  static std::string ToShortNumberString(double value, bool integerOnly);  // shows a decimal for whatever isn't whole
  static void SetShortNumberPair(double a, double b, Text& text, bool integerOnly);
  static void SplitShortNumber(double value, int& scaledWhole, int& suffixIndex);

  // Through a format of the caller: {0} is the number and {1} its suffix, then whatever comes next.
  static void SetFormattedShortNumber(double value, Text& text, std::string_view format);
  static void SetFormattedShortNumberWithText(double value, Text& text, std::string_view extra, std::string_view format);
  static void SetFormattedShortNumberPair(double a, double b, Text& text, std::string_view format);

 protected:
  void Forget() { m_shown.reset(); }  // the next balance is no gain

 private:
  std::optional<double> m_shown;
};
