/*
 * Builds a sign with one button that runs the given click, and returns it hidden.
 */
#include "games/base_stealing/houses/GetSign.h"

#include "core/ads/RewardButtonGate.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"
#include "gameplay/creatures/NearLabel.h"
#include "ui/buttons/ButtonEffectLogic.h"

Object& AddGetSign(float height, std::function<void()> click) {
  Object& sign = AddObject("Get it", {.at = {0, height, 0}});
  const Inside inside(sign);
  auto& label = sign.With<NearLabel>();
  // The builder moves click into the button, so it can run just once. The canvas lies below the
  // sign, so two switches act on it: NearLabel has the canvas, the caller the whole sign.
  label.m_label = Add<WorldCanvas>("Sign", {.turn = {0, 180, 0}, .size = {300, 110}, .unit = 0.007f}, [&] {
                    Add<ButtonEffectLogic>("Get", {.at = At::Fill(),
                                                   .text = "GET IT",
                                                   .icon = "film",
                                                   .colour = Colours::Green,
                                                   .textSize = 50,
                                                   .click = std::move(click)})
                        .With<RewardButtonGate>();
                  }).object();
  label.m_nearest = 3;  // or it catches the taps of whom it is carried past
  label.m_always = true;
  // The caller has to activate the returned object before the button can be seen.
  sign.SetActive(false);
  return sign;
}
