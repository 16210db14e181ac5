#pragma once

#include "ui/buttons/ButtonEffectLogic.h"

#include <functional>

// Counts the advertisements that were watched towards something. Part of what is sold for them.
struct AdButton {
  Ref<ButtonEffectLogic> m_button;
  Ref<Text> m_text;
  int m_adAmount = 1;  // needed
  int m_currentAmount = 0;
  std::function<void()> OnFilled;

  void Init() {
    m_currentAmount = 0;
    RefreshText();
  }
  void AddProgress(int count) {
    m_currentAmount += count;
    if (m_currentAmount >= m_adAmount) {
      m_currentAmount = 0;  // what is too much isn't carried over
      if (OnFilled) OnFilled();
    }
    RefreshText();
  }
  void RefreshText() const { m_text->Format("{0}/{1}", m_currentAmount, m_adAmount); }
};
