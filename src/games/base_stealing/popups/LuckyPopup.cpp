/*
 * Lists the weather machines, each with a button that counts a watched video towards starting it.
 * AddMachine makes a row and ties it to a GateAdZone, which owns the count; the row only displays
 * it and reports videos back.
 */
#include "games/base_stealing/popups/LuckyPopup.h"

#include "core/ads/RewardButtonGate.h"
#include "games/base_stealing/houses/Weathers.h"
#include "games/base_stealing/popups/WatchAd.h"

void MachineItem::Build() {
  Rect::Of(*this).Hang({}, {560, 116});
  Add<Image>({.at = At::Fill(), .colour = Colours::Slate, .box = {.round = 26}});
  m_name = Add<Text>("Weather", {.at = At::Left(24), .size = {270, 60}, .textSize = 38, .align = Align::Left});
  buttonReward = Add<ButtonEffectLogic>(
      "Watch", {.at = At::Right(14), .size = {220, 90}, .text = "0/2", .icon = "film", .colour = Colours::Purple});
  buttonReward->With<RewardButtonGate>();
}

void MachineItem::Init(GateAdZone& zone) {
  _gateAdZone = zone;
  // GateID is the index into kWeathers, and at() throws if it has no entry there.
  const Weather& weather = kWeathers.at(static_cast<std::size_t>(zone.GateID));
  m_name->SetText(weather.name);
  m_name->SetColour(weather.colour);
  RefreshAdsText();
  // The label follows the zone's event, so it stays right even when the count changes without this
  // row.
  zone.OnCounted.Add(*this, [this] { RefreshAdsText(); });
  buttonReward->OnClick.Add(*this,
                            [this] { WatchAd(*this, where::rw_brainrot_unlock_gate, &MachineItem::OnAdRewarded); });
}

void MachineItem::RefreshAdsText() {
  buttonReward->Label()->Format("{}/{}", _gateAdZone->GetAdsWatched(), _gateAdZone->adsRequired);
}

void MachineItem::OnAdRewarded() {
  _gateAdZone->OnAdWatched();
  auto* popup = object().FindInParents<LuckyPopup>();
  // A count of 0 straight after a video means that the round is complete. If 2 are required, the
  // first leaves "1/2" and the popup open, and the second brings the count back to 0 and closes
  // it.
  if (_gateAdZone->GetAdsWatched() == 0 && popup->isShow) popup->Hide();  // it runs
}

void LuckyPopup::Build() {
  AddDialog({.title = "Weather", .colour = Colours::Cyan}, [this] {
    Add<Text>({.at = At::Across(),
               .text = "Creatures that pass a machine may change.",
               .textSize = 28,
               .colour = Colours::Slate,
               .wrap = true});
    m_list = Add<Column>("Machines", {.gap = 14});
  });
}

void LuckyPopup::AddMachine(GateAdZone& zone) {
  const Inside list(*m_list);
  Add<MachineItem>("Machine").Init(zone);
}
