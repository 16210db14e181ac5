/*
 * Shows one map as a card with a picture, a name and a button. Build makes the parts, so it has to
 * run before Init, which fills them from a location. A click on the inner button is passed on as
 * OnClick with the card itself.
 */
#include "games/floor_race/Floor_TeleportMapButton.h"

#include "core/GamePrefs.h"
#include "engine/scenes/Scene.h"

void Floor_TeleportMapButton::Build() {
  constexpr Vec2 kSize{262, 380};
  Rect::Of(*this).Hang({}, kSize);
  With<Image>().Build({.size = kSize, .colour = Colours::Cloud, .box = {.round = 34, .depth = 6}});
  m_image = Add<Image>("Room", {.at = At::Top(14), .size = {226, 196}});
  locationName = Add<Text>("Name", {.at = At::Top(216), .size = {236, 44}, .textSize = 36, .colour = Colours::Slate});
  teleportButton = Add<ButtonEffectLogic>("Go", {.at = At::Bottom(20), .size = {216, 88}, .text = " "});
}

void Floor_TeleportMapButton::Init(int map, const TeleportLocation& data) {
  // Only the address is kept, and ShowState reads it again later, so the location has to outlive
  // the card.
  m_locationData = &data;
  mapID = map;
  m_image->SetSprite(data.m_teleportSprite);
  locationName->SetText(data.m_locationName);
  teleportButton->object().SetName(data.m_locationName);
  teleportButton->OnClick.Add(*this, [this] { OnClick.Raise(*this); });
  SetUnlocked(data.m_cupsRequired == 0 || GamePrefs::IsMapUnlocked(map));
}

void Floor_TeleportMapButton::SetUnlocked(bool unlocked) {
  isUnLocked = unlocked;
  // This draws the card as a place he isn't in; for the current room, call ShowState(true)
  // afterwards.
  ShowState(false);
}

void Floor_TeleportMapButton::ShowState(bool isHere) {
  teleportButton->SetColour(isHere ? Colours::Grey : isUnLocked ? Colours::Green : Colours::Amber);
  if (isUnLocked)
    teleportButton->SetText(isHere ? "Stay here" : "Go there");
  else
    teleportButton->Label()->Format("<icon=trophy> {}", m_locationData->m_cupsRequired);
}
