/*
 * Builds the button from inherited parts, and keeps it from being pressed while a boost runs.
 */
#include "gameplay/screen/AdSpeedBoostButton.h"

void AdSpeedBoostButton::Build(const Settings& settings) {
  AddButton({.at = settings.at, .size = settings.size, .icon = settings.icon});
  m_button = Offer();
  _imageFill = Left();
  _adsImage = Film();
}

void AdSpeedBoostButton::ShowLeft() {
  LentForAd::ShowLeft();
  m_button->SetInteractable(!Runs());
}
