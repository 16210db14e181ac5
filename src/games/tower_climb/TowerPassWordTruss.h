#pragma once

#include "engine/interface/Text.h"
#include "gameplay/using/CalculatorPopup.h"
#include "gameplay/using/InteractObj.h"

// A keypad on the tower. Its code is another one each time, and stands on signs on the way up.
class TowerPassWordTruss : public InteractObj {
 public:
  CalculatorData m_data;
  Ref<CalculatorPopup> calculatorPopup;
  std::vector<Ref<Text>> m_signs;  // one for each digit

  void Interact() override;

 protected:
  void Wake() override;
};
