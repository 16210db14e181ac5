/*
 * Writes stamina or a total on a bar, and lets the bar flash while little stamina is left.
 */
#include "games/school_training/School_ResourceReceiveEffect.h"

#include "engine/interface/Tweens.h"
#include "ui/money/ShortNumber.h"

namespace {
void WriteStamina(Text& text, double current, double max) {
  text.Format("{}/{}", ShortNumber(current, ShortNumber::Style::WholeFirst), ShortNumber(max));
}
}  // namespace

void School_ResourceReceiveEffect::SetStamina(double current, double max) {
  constexpr float kLow = 0.2f;
  m_isStamina = true;
  WriteStamina(*m_valueTxt, current, max);
  const float left = static_cast<float>(current / max);
  m_fillImage->SetFill(left);
  // The running warning is itself the memory of the last state: going from 25 of 100 to 15 starts
  // it, from 15 to 10 leaves it alone.
  if ((left < kLow) == IsLow()) return;
  // The tween may stop between the two colours, so the calm one is put back.
  m_warning.Stop();
  m_ground->SetColour(m_calm);
  if (left >= kLow) return;
  m_warning = Tween(*m_ground).ColourTo(m_calm).From(Colours::Red).For(0.4f).Repeat(kEndless, Cycle::ThereAndBack);
}

void School_ResourceReceiveEffect::WriteTotal(double total) {
  if (m_isStamina)
    WriteStamina(*m_valueTxt, total, total);
  else
    GainBar::WriteTotal(total);
}
