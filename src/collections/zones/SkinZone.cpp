#include "collections/zones/SkinZone.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ShowRewardedFor.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "ui/Utils_UIController.h"

void SkinZone::Build(const Settings& settings) {
  RingPad::Build(settings);
  m_figure = Add<Figure>("Skin", {.model = "hero", .at = {0, 0, settings.radius + 0.6f}, .turn = {0, 180, 0}});
  m_figure->With<ClipPlayer>().Use("idle");
}

void SkinZone::SetSkin(int skin) {
  m_skin = skin;
  m_figure->Show(ShopState->m_skinData->at(static_cast<std::size_t>(skin)).Model());
}

void SkinZone::OnRingEmpty() {
  RefillRing();
  if (ShopState->IsSkinOwned(m_skin)) return ShopState->SetSelectedSkin(m_skin);
  ShowRewardedFor(*this, where::rw_buy_skin_in_map, &SkinZone::OnAdWatched);
}

void SkinZone::OnAdWatched() {
  AnalyticsLogger::LogEvent(GameConstants::RewardedBuySkinInMapEventName(), {{GameConstants::ParamValueIndex, m_skin}});
  ShopState->m_skins->CompleteCounter(m_skin);
  for (const char* price : {"Ad", "Count"}) m_adText->object().Parent()->FindChild(price)->SetActive(false);
}

void SkinZoneSpawner::Begin() {
  const std::vector<SkinZone*> zones = object().FindAllBelow<SkinZone>();
  std::vector<int> offers;
  if (!zones.empty() && Utils_UIController::on_off_reward_button()) offers = zones.front()->ShopState->UnownedSkins();
  for (SkinZone* zone : zones) {
    const int* skin = Random::Pick(offers);
    if (!skin) {
      zone->object().SetActive(false);
      continue;
    }
    zone->SetSkin(*skin);
    std::erase(offers, int{*skin});
  }
}
