/*
 * Shows a skin on a ring pad and acts when the ring has run empty: an owned skin is put on,
 * another is offered for an advertisement, after which its counter is completed. The price icon
 * follows ownership, both when the pad gets a skin and when any skin becomes owned. The spawner
 * spreads unowned skins over the pads below it.
 */
#include "collections/zones/SkinZone.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"

void SkinZone::Build(const Settings& settings) {
  RingPad::Build(settings);
  m_figure = Add<Figure>("Skin", {.model = "hero", .at = {0, 0, settings.radius + 0.6f}, .turn = {0, 180, 0}});
  m_figure->With<ClipPlayer>().Use("idle");
}

void SkinZone::Wake() {
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void SkinZone::Begin() {
  ShopState->m_skins->m_items.OnOwned.Add(*this, [this](int) { ShowPrice(); });  // also when a shop has sold it
  ShowPrice();
}

void SkinZone::SetSkin(int skin) {
  m_skin = skin;
  m_figure->Show(ShopState->m_skinData->at(static_cast<std::size_t>(skin)).Model());
  ShowPrice();
}

void SkinZone::OnRingEmpty() {
  // Refilled before the branch, as the owned case returns early.
  RefillRing();
  if (ShopState->IsSkinOwned(m_skin)) return ShopState->SetSelectedSkin(m_skin);
  ShowRewardedFor(*this, where::rw_buy_skin_in_map, &SkinZone::OnAdWatched);
}

void SkinZone::OnAdWatched() {
  AnalyticsLogger::LogEvent(GameConstants::RewardedBuySkinInMapEventName(), {{GameConstants::ParamValueIndex, m_skin}});
  ShopState->m_skins->CompleteCounter(m_skin);
}

void SkinZoneSpawner::Begin() {
  const std::vector<SkinZone*> zones = object().FindAllBelow<SkinZone>();
  if (zones.empty()) return;
  // The shop state of the first pad stands for that of all.
  std::vector<int> unowned = zones.front()->ShopState->UnownedSkins();
  Random::Shuffle(unowned);
  // One index walks the shuffled list and the pads together, so no entry is used twice: 3 pads and
  // 5 skins take the first 3.
  for (std::size_t i = 0; i < std::min(zones.size(), unowned.size()); ++i) zones[i]->SetSkin(unowned[i]);
}
