/*
 * Lists the maps as buttons and lets the player buy them or go there. AddMaps builds the dialog
 * and one template button; Init copies that for each map and marks which are unlocked. A click
 * passes from the price button through MapButton to Choose, which either teleports and closes, or
 * takes the cups, unlocks the map and redraws the buttons.
 */
#include "collections/zones/MapPopup.h"

#include "collections/CollectionDataManager.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/sound/AudioManager.h"
#include "engine/interface/ScrollView.h"
#include "engine/scenes/Scene.h"

namespace {

void Log(const char* event, int map) {
  // The {0} in the event's name is filled with the game's log name; the map's number goes along as
  // a parameter.
  AnalyticsLogger::LogEvent(Format(event, AnalyticsTracker::GetGameLogName()), {{GameConstants::ParamValueIndex, map}});
}

}  // namespace

// --- One of them ---

void MapButton::Build() {
  constexpr Vec2 kSize{262, 420};
  Rect::Of(*this).Hang({}, kSize);
  With<Image>().Build({.size = kSize, .colour = Colours::Cloud, .box = {.round = 34, .depth = 6}});
  m_image = Add<Image>("Picture", {.at = At::Top(14), .size = {226, 196}});
  locationName = Add<Text>("Name", {.at = At::Top(212), .size = {236, 44}, .textSize = 36, .colour = Colours::Slate});
  m_about = Add<Text>("About", {.at = At::Top(258), .size = {236, 40}, .textSize = 32, .colour = Colours::Slate});
  teleportButton = Add<PriceButton>("Go", {.at = At::Bottom(20), .size = {216, 88}});
}

void MapButton::Init(int map, const TeleportLocation& data) {
  // Only the address is kept, so the list of maps must not move or lose entries while the button
  // lives.
  m_locationData = &data;
  mapID = map;
  m_image->SetSprite(data.m_teleportSprite);
  locationName->SetText(data.m_locationName);
  teleportButton->object().SetName(data.m_locationName);
  // Passed on with the whole button, so that the popup learns which map was meant.
  teleportButton->OnClick.Add(*this, [this] { OnClick.Raise(*this); });
}

void MapButton::SetWidth(float width) {
  constexpr float kRim = 18;
  Rect::Of(*this).SetWidth(width);
  // A width of 180 leaves 180 - 36 = 144 for the picture and the price button, and 171 for the
  // texts.
  m_image->rect().SetWidth(width - 2 * kRim);
  for (const Ref<Text>& text : {locationName, m_about}) text->rect().SetWidth(width - kRim / 2);
  teleportButton->rect().SetWidth(width - 2 * kRim);
}

void MapButton::ShowState(bool isHere, const std::string& about, const Ref<MoneyController>& cups) {
  m_about->SetText(about);
  // Goes by isUnLocked, which the popup must have set before; a locked map asks for its price
  // instead.
  if (isUnLocked)
    teleportButton->Say(isHere ? "Stay" : "Go", isHere ? Colours::Silver : Colours::Blue);
  else
    teleportButton->Ask(static_cast<double>(m_locationData->m_cupsRequired), cups);
}

// --- All ---

void MapPopup::AddMaps(const std::string& title, const std::string& about) {
  AddDialog({.title = title, .colour = Colours::Purple}, [&] {
    Add<Text>({.at = At::Across(), .text = about, .textSize = 30, .colour = Colours::Slate, .wrap = true});
    contentTransform = Add<Row>("List", {.gap = 20}).object();
  });
  const AsTemplate kept;
  m_template = Add<MapButton>("Map");
}

void MapPopup::Init() {
  // One or two maps keep their full width in the row, exactly three are narrowed to fit, and more
  // go into a scrolling list with two columns.
  constexpr std::size_t kInARow = 3;
  constexpr float kNarrow = 180;  // so that as many find room
  dialog->ShowPurse(cupMoney);
  const std::size_t count = mapController->m_maps.size();
  if (count > kInARow) {
    const Inside list(*contentTransform);
    // From here on the copies go into the scrolling list and no longer into the row.
    contentTransform = Add<ScrollView>("Maps", {.size = {580, 640}, .gap = 20, .columns = 2}).Contents().object();
  }
  for (std::size_t i = 0; i < count; ++i) {
    const int map = static_cast<int>(i);
    const TeleportLocation& location = mapController->m_maps[i];
    auto& button = Copy(*m_template, CopyTo{.parent = contentTransform.Get()});
    button.Init(map, location);
    if (count == kInARow) button.SetWidth(kNarrow);
    // A map that costs nothing is open from the start, without asking IsUnlocked.
    button.isUnLocked = location.m_cupsRequired == 0 || IsUnlocked(map);
    button.OnClick.Add(*this, &MapPopup::Choose);
    m_buttons.emplace_back(button);
  }
}

void MapPopup::Show() {
  // Drawn anew on each opening, as the current map may have changed since.
  ShowStates();
  BasePopup::Show();
}

void MapPopup::ShowStates() {
  for (const auto& button : m_buttons)
    button->ShowState(button->mapID == mapController->CurrentMap(), About(button->mapID), cupMoney);
}

bool MapPopup::CanOpenOne() const {
  return std::ranges::any_of(m_buttons, [this](const auto& button) {
    // A map that the player isn't ready for is left out here, but Choose doesn't ask for that: he
    // can still buy it.
    return !button->isUnLocked && IsReadyFor(button->mapID) &&
           cupMoney->CanAfford(static_cast<double>(button->Location().m_cupsRequired));
  });
}

bool MapPopup::IsUnlocked(int map) const { return CollectionDataManager::IsLocationUnlocked(map); }
void MapPopup::Unlock(int map) { CollectionDataManager::UnlockLocation(map); }

void MapPopup::Choose(MapButton& button) {
  if (button.isUnLocked) {
    Log("teleport_map_game_{0}", button.mapID);
    mapController->TeleportToMap(button.mapID);
    return Hide();
  }
  // If the cups don't suffice, nothing has changed yet and the popup stays as it is.
  if (!cupMoney->TrySpend(static_cast<double>(button.Location().m_cupsRequired))) return;
  Unlock(button.mapID);
  AudioManager::Play("purchase");
  Log("unlock_map_game_{0}", button.mapID);
  // The button has its own copy of the state, so it must be set before ShowStates, or the price
  // would still be there.
  button.isUnLocked = true;
  ShowStates();
}
