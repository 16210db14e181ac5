#include "games/base_stealing/houses/GetSign.h"

#include "core/ads/RewardButtonGate.h"
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scene.h"
#include "ui/buttons/ButtonEffectLogic.h"

Object& AddGetSign(float height, std::function<void()> click) {
  auto& sign = Add<WorldCanvas>("Get it", {.at = {0, height, 0}, .size = {300, 110}, .unit = 0.007f}, [&] {
    Add<ButtonEffectLogic>("Get", {.at = At::Fill(),
                                   .text = "GET IT",
                                   .icon = "film",
                                   .colour = Colours::Green,
                                   .textSize = 50,
                                   .click = std::move(click)})
        .With<RewardButtonGate>();
  });
  sign.With<Billboard>();
  sign.object().SetActive(false);
  return sign.object();
}
