#pragma once

#include "ui/lessons/HandGesture.h"

#include <functional>
#include <vector>

// Now and then points a hand at a button behind which the player can afford something: the first row that holds.
//
//   hints.m_rows = {{[rebirth] { return rebirth->CanRebirth(); }, rebirthButton.transform()},
//                   {[shop] { return shop->CanAffordNext(); }, shopButton.transform(), firstTab.transform()}};
class HintGesture : public Component {
 public:
  struct Row {
    std::function<bool()> affordable;
    Ref<Transform> button;
    Ref<Transform> tab;  // where to go on behind it; may be missing
  };
  std::vector<Row> m_rows;
  Ref<HandGesture> m_gesture, m_gesture2;
  float CheckCooldown = 60, CheckDuration = 10;  // seconds

  void Build();

 protected:
  void TurnedOn() override { Start(Hint()); }
  void TurnedOff() override { Hide(); }

 private:
  Routine Hint();
  void Hide();
};
