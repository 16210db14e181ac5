#pragma once

#include "gameplay/screen/MRecPopup.h"

// The course is done: celebrates, and offers another run.
class WinPopup : public MRecPopup {
 public:
  Ref<Image> characterImage;
  Ref<Text> m_about;
  Ref<ButtonEffectLogic> m_againButton;

  void Build();
  void Show() override;

 protected:
  bool ClosesWithAd() const override { return false; }
};
