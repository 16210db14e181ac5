/*
 * Keeps a text field and a slider in step as two ways to set one limit. Both end in LimitTo, which
 * takes a share of the most possible, applies it to the speed if there is one, and writes the
 * result into the field.
 */
#include "characters/moving/SpeedLimiter.h"

#include "engine/data/Texts.h"
#include "ui/GameUtils.h"

void SpeedLimiter::Build() {
  AddDialog({.title = "Limit"}, [this] {
    m_input = Add<TextField>({.edited = [this](const std::string& text) { Type(text); }});
    m_slider = Add<Slider>({.change = [this](float share) { LimitTo(share); }});
  });
}

void SpeedLimiter::Init() {
  BasePopup::Init();
  m_slider->SetValue(1);
}

// Nobody is brought to a standstill.
double SpeedLimiter::Least() const { return std::min(m_speed ? 10.0 : 20.0, Most()); }

void SpeedLimiter::LimitTo(float share) {
  constexpr float kAsGoodAsAll = 0.99f;
  IsMax = share >= kAsGoodAsAll;
  // With a speed of at most 50, a share of 0.1 would give 5 and is raised to 10. At the maximum
  // the old limit stays as it was.
  if (!IsMax) m_currentLimit = m_speed ? std::max(Most() * share, Least()) : Most() * share;
  if (m_speed) m_speed->ApplyMoveSpeed(ToInt(IsMax ? Most() : m_currentLimit));

  int suffix = 0;
  const double scaled = GameUtils::ScaleToSuffix(m_currentLimit, suffix);
  m_input->SetTextQuietly(IsMax ? "MAX" : fmt::format("{:.1f}{}", scaled, GameUtils::suffixes[suffix]));
}

void SpeedLimiter::Type(const std::string& text) {
  const auto number = ParseDouble(text);
  const double most = Most();
  // Without a positive maximum there is nothing to divide by below.
  if (!number || !std::isfinite(*number) || most <= 0) return;
  const float share = static_cast<float>(std::clamp(*number, Least(), most) / most);
  m_slider->SetValue(share);
  LimitTo(share);  // also where the slider was there already
}

void SpeedLimiter::Hide() {
  BasePopup::Hide();
  if (m_limitKick) m_limitKick->SetText(m_input->GetText());
}
