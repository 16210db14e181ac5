#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "engine/interface/Slider.h"
#include "engine/interface/TextField.h"
#include "ui/money/MoneyController.h"
#include "ui/popups/BasePopup.h"

// Lets the player hold himself back: to run slower than he could, or to kick less hard.
class SpeedLimiter : public BasePopup {
 public:
  void Build();

  Ref<G67_CharacterSpeed> m_speed;  // none: it limits the kick
  Ref<MoneyController> m_kick;      // whose balance is the strength
  Ref<Text> m_limitKick;            // outside of the popup; tells of the limit once it is closed
  bool IsMax = true;
  double m_currentLimit = 0;  // unless it is the most there is

  void Init() override;
  void Hide() override;

 private:
  double Most() const { return m_speed ? m_speed->GetCurrentSpeed() : m_kick->m_totalMoney; }
  double Least() const;  // that can be typed
  void LimitTo(float share);
  void Type(const std::string& text);

  Ref<Slider> m_slider;
  Ref<TextField> m_input;
};
