/*
 * Puts the home screen together: the yard as a backdrop, a canvas with the home page and a column
 * of two shop buttons, and a second canvas for effects.
 */
#include "core/ParticleManager.h"
#include "core/ScreenOrder.h"
#include "core/home/UIHome.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/interface/Canvas.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/screen/GameMenuButtons.h"
#include "scenes/Yard.h"

SCENE(home) {
  PersistentAppRoot::Ensure();
  AddYard({.at = {-0.1f, 1.6f, -9}, .pitch = 12});  // the gang looks over the edge of the list
  Add<Canvas>("Screen", {}, [] {
    Add<UIHome>("Home");
    Add<Column>("Shops", {.at = At::TopRight(24, 136), .gap = 12}, [] {
      const Vec2 size{92, 92};
      Add<ButtonEffectLogic>("Skins", {.size = size, .icon = "shirt", .colour = Colours::Orange})
          .With<SkinButtonGame>();
      Add<ButtonEffectLogic>("Wings", {.size = size, .icon = "wings", .colour = Colours::Teal}).With<WingButtonGame>();
    });
  });
  // One above the order of the popups, so that effects are drawn over an open popup too.
  Add<Canvas>("Above the shops", {.order = ScreenOrder::Popups + 1}, [] { Add<ParticleManager>("Effects", {}); });
}
