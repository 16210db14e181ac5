#pragma once

#include "ui/popups/BasePopup.h"

#include <string>
#include <vector>

// What a locked door brings along: its code, and what it does with an answer.
struct CalculatorData {
  std::string m_targetValue;  // digits, at most as many as the keypad has places
  Event<> m_onCorrect, m_onWrong;
  bool HideOnWrong = false;
};

// A keypad for codes.
class CalculatorPopup : public BasePopup {
 public:
  static constexpr std::size_t kPlaces = 5;

  std::vector<Ref<ButtonEffectLogic>> m_numbers;  // by their digit
  Ref<ButtonEffectLogic> m_confirm, m_clear;
  std::vector<Ref<Text>> m_numberTexts;  // the places on its display
  Ref<Image> m_image;                    // tells whether the code was right
  Sprite m_correctSprite = "check", m_wrongSprite = "close";

  void Build();
  void Init() override;
  void Hide() override;

  // The record is a part of this door: once that is gone, the keypad closes. Nothing for the one that is being asked
  // for already.
  void ShowData(CalculatorData& data, const Component& door);
  void PressKey(int digit);
  void ClearEntry();
  void Confirm();

 protected:
  void Frame() override;

 private:
  void Answer(bool correct);
  CalculatorData* Data() const { return m_door ? m_currentData : nullptr; }

  Ref<const Component> m_door;
  CalculatorData* m_currentData = nullptr;
  std::string m_entered;
  TweenHandle m_result;  // while it runs, the keys do nothing
};
