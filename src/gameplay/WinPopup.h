#pragma once

#include "ui/BasePopup.h"

// The course is done: celebrates, and offers another run.
class WinPopup : public BasePopup {
 public:
  Ref<Image> characterImage;
  Ref<ButtonEffectLogic> m_againButton, m_homeButton;

  void Build();
  void Show() override;
  void Hide() override;
};
