#pragma once

#include "core/sound/AudioManager.h"
#include "engine/interface/Text.h"
#include "engine/maths/Random.h"
#include "gameplay/using/CalculatorPopup.h"
#include "games/obby_course/IObbyActivatable.h"
#include "ui/UIController.h"

#include <fmt/format.h>

// A door with a code, for whoever sets off its object or asks. The code is another one each time, and stands on signs.
class Obby_CalculatorDoor : public Component {
 public:
  Ref<Object> m_door;
  CalculatorData m_data;
  std::vector<Ref<Text>> m_signs;  // one for each digit

  bool IsShut() const { return m_door->ActiveSelf(); }
  void Ask() {
    auto* keypad = UIController::GetElement<CalculatorPopup>();
    if (keypad && IsShut()) keypad->ShowData(m_data, *this);
  }

 protected:
  void Wake() override {
    for (std::size_t i = 0; i < m_signs.size(); ++i) {
      const char digit = static_cast<char>('0' + Random::Below(0, 10));
      m_data.m_targetValue += digit;
      std::string text;  // its place among the others shows, too
      for (std::size_t place = 0; place < m_signs.size(); ++place) text += place == i ? digit : '-';
      m_signs[i]->SetText(text);
    }
    m_data.m_onCorrect.Add(*this, [this] {
      m_door->SetActive(false);
      AudioManager::Play("door-opens");
    });
    TriggerActionOf(*this).Add(*this, [this] { Ask(); });
  }
};
