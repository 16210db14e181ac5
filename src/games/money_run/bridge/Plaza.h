#pragma once

#include "games/money_run/bridge/Bridge.h"
#include "games/money_run/bridge/G67_EntryVipZone.h"
#include "games/money_run/bridge/PopupZone.h"

// What stands on the plazas and beside the first bridge, and opens something on the screen.
namespace money_run {

PopupZone& AddShop(Vec3 at);
PopupZone& AddMapBoard(Vec3 at);
PopupZone& AddItemStand(Vec3 at, const std::string& model);
Text& AddClock(Vec3 at);                    // over a pad
std::vector<Ref<Object>> AddLessonNotes();  // on the way from the start to the shop
G67_EntryVipZone& AddGallery();

}  // namespace money_run
