#include "games/floor_race/Floor_TeleportPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/GamePrefs.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"

namespace {

void Log(const char* event, int map) {
  AnalyticsLogger::LogEvent(Format(event, AnalyticsTracker::GetGameLogName()), {{GameConstants::ParamValueIndex, map}});
}

}  // namespace

void Floor_TeleportPopup::Build() {
  AddDialog({.title = "Rooms", .colour = Colours::Purple}, [this] {
    Add<Text>({.at = At::Across(),
               .text = "A new room makes you slower at first, and pays more.",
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
    m_buttons.emplace_back(button);
  }
}

void Floor_TeleportPopup::Show() {
  for (const auto& button : m_buttons)
    button->ShowState(button->mapID == Floor_SpeedTrainingController::Instance->CurrentMap());
  BasePopup::Show();
}

bool Floor_TeleportPopup::CanOpenOne() const {
  return std::ranges::any_of(m_buttons, [this](const auto& button) {
    return !button->isUnLocked && cupMoney->CanAfford(static_cast<double>(button->Location().m_cupsRequired));
  });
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
