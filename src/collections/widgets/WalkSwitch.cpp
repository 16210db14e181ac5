/*
 * Builds a button with two pictures, one for each state of its toggle, and shows it only while the
 * player's speed or slow mode calls for it.
 */
#include "collections/widgets/WalkSwitch.h"

#include "collections/widgets/SpeedWidgets.h"
#include "engine/scenes/Scene.h"

void WalkSwitch::Build(const Settings& settings) {
  auto& button = With<ButtonEffectLogic>();
  button.Build({.at = settings.at, .size = settings.size, .colour = Colours::Slate});
  auto& toggle = With<OnOffToggle>();
  const Inside inside(button.Contents());
  toggle.m_offObj = Add<Image>("Runs", {.size = settings.size * 0.6f, .sprite = "paw"}).object();
  toggle.m_onObj =
      Add<Image>("Walks", {.size = settings.size * 0.8f, .sprite = "model/creatures/waffle-snail"}).object();
  toggle.SetOn(false);
  With<TB_SpeedToggleLink>().m_toggler = toggle;
}

void WalkSwitch::Begin() {
  const auto show = [this] {
    const G67_CharacterSpeed& speed = *G67_CharacterSpeed::Instance;
    // Slow mode counts by itself: walking may bring the speed below m_fast, and without the button
    // he couldn't run again.
    object().SetActive(speed.GetCurrentSpeed() >= m_fast || speed.IsSlowMode());
  };
  G67_CharacterSpeed::Instance->ActionChangeSpeedInit.Add(*this, show);
  show();
}
