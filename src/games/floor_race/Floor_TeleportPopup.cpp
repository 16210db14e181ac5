#include "games/floor_race/Floor_TeleportPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/GamePrefs.h"

namespace {

void Log(const char* event, int map) {
  AnalyticsLogger::LogEvent(Format(event, AnalyticsTracker::GetGameLogName()), {{GameConstants::ParamValueIndex, map}});
}

}  // namespace

void Floor_TeleportMapButton::Build() {
  constexpr Vec2 kSize{262, 380};
  Rect::Of(*this).Hang({}, kSize);
  With<Image>().Build({.size = kSize, .colour = Colours::Cloud, .box = {.round = 34, .depth = 6}});
  m_image = Add<Image>("Room", {.at = At::Top(14), .size = {226, 210}});
  locationName = Add<Text>("Name", {.at = At::Top(232), .size = {236, 44}, .textSize = 36, .colour = Colours::Slate});
  teleportButton = Add<ButtonEffectLogic>("Go", {.at = At::Bottom(20), .size = {216, 88}, .text = " "});
}

void Floor_TeleportMapButton::Init(int map, const TeleportLocation& data) {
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
  teleportButton->SetColour(unlocked ? Colours::Green : Colours::Amber);
  if (unlocked)
    teleportButton->SetText("Go there");
  else
    teleportButton->Label()->Format("<icon=trophy> {}", m_locationData->m_cupsRequired);
}

void Floor_TeleportPopup::Build() {
  AddDialog({.title = "Rooms", .colour = Colours::Purple}, [this] {
    Add<Text>({.at = At::Across(),
               .text = "Each room makes you start slower, and pays more.",
               .textSize = 30,
               .colour = Colours::Slate,
               .wrap = true});
    contentTransform = Add<Row>("List", {.gap = 20}).object();
  });
  const AsTemplate kept;
  m_template = Add<Floor_TeleportMapButton>("Room");
}

void Floor_TeleportPopup::Init() {
  for (std::size_t map = 0; map < mapController->mapData.size(); ++map) {
    auto& button = Copy(*m_template, CopyTo{.parent = contentTransform.Get()});
    button.Init(static_cast<int>(map), mapController->mapData[map]);
    button.OnClick.Add(*this, &Floor_TeleportPopup::Choose);
  }
}

void Floor_TeleportPopup::Choose(Floor_TeleportMapButton& button) {
  if (button.isUnLocked) {
    Log("teleport_map_game_{0}", button.mapID);
    mapController->TeleportToMap(button.mapID);
    return Hide();
  }
  if (!cupMoney->TrySpend(static_cast<double>(button.Location().m_cupsRequired))) return;
  Log("unlock_map_game_{0}", button.mapID);
  GamePrefs::SetMapUnlocked(button.mapID);
  button.SetUnlocked(true);
}
