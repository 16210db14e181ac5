/*
 * Builds two banners, one of each colour, and hides them. Each adds its label and its object to
 * the two lists in the same turn, so that an index means the same banner in both.
 */
#include "games/floor_race/Notify_Floor.h"

#include "engine/scenes/Scene.h"
#include "ui/popups/NoticePlate.h"

void Notify_Floor::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  Add<Column>("Banners", {.at = At::Top(318), .gap = 14}, [this] {
    for (const Colour colour : {Colours::Deadly, Colours::Purple}) {
      auto& banner = Add<NoticePlate>("Banner", {.textSize = 36});
      banner.Get<Image>().SetColour(colour);
      txtNotifies.emplace_back(banner.Label());
      banner.object().SetActive(false);
      notifies.emplace_back(banner.object());
    }
  });
}

void Notify_Floor::Wake() {
  // The first one stays the Instance; a later one destroys its own object.
  if (Instance) return object().Destroy();
  Instance = *this;
}

void Notify_Floor::ShowLevelNotice(int level) { ShowNotice(fmt::format(LEVEL_FLOOR, level)); }
