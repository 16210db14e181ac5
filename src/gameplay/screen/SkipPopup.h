#pragma once

#include "gameplay/screen/MRecPopup.h"

// For a player who dies again and again: to try once more, or to go on without.
class SkipPopup : public MRecPopup {
 public:
  Ref<ButtonEffectLogic> m_respawnButton, m_skipButton;  // what else they do, their scene says

  void Build();
  void Init() override;
};
