/*
 * Switches a reward button off where there are no advertisements and puts a film sign, made once,
 * on a button that has a picture.
 */
#include "core/ads/RewardButtonGate.h"

#include "core/Utils_UIController.h"
#include "engine/interface/Button.h"
#include "engine/scenes/Scene.h"

Image& RewardButtonGate::Film() {
  if (!m_film) {
    const Inside corner(object());
    m_film = Add<Image>("Ad", {.at = At::TopRight(-10, -10), .size = Vec2(40), .sprite = "film"});
  }
  return *m_film;
}

void RewardButtonGate::Wake() {
  const auto* button = Find<Button>();
  const Image* picture = button ? button->Icon() : nullptr;
  // A button whose own icon is the film needs no second one.
  if (picture && picture->GetSprite() != Sprite("film")) Film();
}

void RewardButtonGate::Begin() {
  if (Utils_UIController::Instance) object().SetActive(Utils_UIController::on_off_reward_button());
}
