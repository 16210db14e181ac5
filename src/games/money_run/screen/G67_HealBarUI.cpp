/*
 * Shows the player's health: Show writes the label at once and sets a target, and Frame moves the
 * bar towards it for five seconds, then rests.
 */
#include "games/money_run/screen/G67_HealBarUI.h"

#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "ui/money/ShortNumberFormat.h"

void G67_HealBarUI::Build(const Settings& settings) {
  constexpr Vec2 kSize{215, 36};
  Rect::Of(*this).Hang(settings.at, kSize);
  m_bar = Add<ProgressBar>("Bar", {.size = kSize, .value = 1});
  m_bar->Label().SetTextSize(22);
  Add<Image>("Heart", {.at = At::Left(-14), .size = Vec2(48), .sprite = "heart"});
}

void G67_HealBarUI::Begin() {
  const auto& health = G67_CharacterHeal::Instance;
  health->OnHealthChanged.Add(*this, &G67_HealBarUI::Show);
  Show(health->GetHealth(), health->GetMaxHealth());
}

void G67_HealBarUI::Show(int health, int most) {
  m_target = static_cast<float>(health) / static_cast<float>(most);
  m_smoothing = 5;
  m_bar->Label().Format("{} / {}", ShortNumberFormat::Format(health), ShortNumberFormat::Format(most));
}

void G67_HealBarUI::Frame() {
  if (m_smoothing <= 0) return;
  m_smoothing -= Time::Delta();
  // Closes a share of the gap each frame: with 0.02 seconds a tenth, so from 1 towards 0.5 the bar
  // goes to 0.95. The limit of 1 keeps a long frame from overshooting.
  m_bar->SetValue(m_bar->Value() + (m_target - m_bar->Value()) * std::min(Time::Delta() * 5, 1.0f));
}
