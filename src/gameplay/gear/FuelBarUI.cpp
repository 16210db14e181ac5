/*
 * Draws the fuel that is left as a bar, and switches the fuel component on and off along with
 * itself. UseJetpack shows or hides the bar, TurnedOn refills the tank, and Frame copies the share
 * that is left.
 */
#include "gameplay/gear/FuelBarUI.h"

#include "engine/scenes/Scene.h"

void FuelBarUI::Build(const Settings& settings) {
  constexpr Vec2 kSize{300, 40};
  Rect::Of(*this).Hang(settings.at, kSize);
  m_fuel = settings.fuel;
  auto& frame = With<Image>();
  frame.SetColour(Colours::Ink.WithAlpha(0.6f));
  frame.SetBox({.round = 20});
  m_fuelImage = Add<Image>("Fuel", {.at = At::Fill(6), .colour = Colours::Amber, .box = {.round = 14, .shine = 0.8f}});
  Add<Image>("Icon", {.at = At::Left(-30), .size = {72, 72}, .sprite = "model/jetpack"});
}

void FuelBarUI::UseJetpack(bool worn) {
  object().SetActive(worn);
  m_fuel->jetpackState->canJetpack = worn;
}

void FuelBarUI::TurnedOn() {
  m_fuel->Enable();
  m_fuel->currentFuel = m_fuel->maxFuel;
  if (m_fuel->jetpackState) m_fuel->jetpackState->ReleaseButton();
  m_fuelImage->SetFill(1);
}

void FuelBarUI::TurnedOff() {
  if (m_fuel) m_fuel->Enable(false);
}

void FuelBarUI::Frame() {
  // 30 of 120 fill a quarter; in state NONE the bar keeps its last length.
  if (m_fuel->fuelState != FuelState::NONE) m_fuelImage->SetFill(m_fuel->currentFuel / m_fuel->maxFuel);
}
