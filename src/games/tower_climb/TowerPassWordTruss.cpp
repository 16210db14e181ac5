/*
 * Draws a new code on waking, spreads it over the signs, and opens the popup to whoever stands at
 * the keypad, until the code is solved.
 */
#include "games/tower_climb/TowerPassWordTruss.h"

#include "engine/maths/Random.h"

void TowerPassWordTruss::Wake() {
  InteractObj::Wake();
  m_data.m_targetValue.clear();
  for (std::size_t i = 0; i < m_signs.size(); ++i) {
    const char digit = static_cast<char>('0' + Random::Below(0, 10));
    m_data.m_targetValue += digit;
    // With three signs and the code 407 they read "4--", "-0-" and "--7".
    std::string text(m_signs.size(), '-');  // its place among the others shows, too
    text[i] = digit;
    m_signs[i]->SetText(text);
  }
  m_data.m_onCorrect.Add(*this, [this] { Enable(false); });
}

void TowerPassWordTruss::Interact() {
  if (!playerInside) return;
  InteractObj::Interact();
  calculatorPopup->ShowData(m_data, *this);
}
