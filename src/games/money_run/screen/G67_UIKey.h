#pragma once

#include "core/FlyingIcons.h"
#include "games/money_run/screen/BankPopup.h"

// Keys that fly into their counter, when some are won or lost.
class G67_KeyGainAnimator : public FlyingIcons {
 public:
  Ref<Text> _currentKeyText;

  void PlayKeyChange(int /*amount*/) { Play(); }
  void RefreshKeyText();

 protected:
  void Begin() override;
};

// The player's keys. Nothing gives any yet.
class G67_UIKey : public BankPopup {
 public:
  Ref<G67_KeyGainAnimator> m_gained, m_lost;

  void Build();
};
