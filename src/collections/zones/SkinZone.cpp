#include "collections/zones/SkinZone.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ShowRewardedFor.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"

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
  std::vector<int> unowned;
  for (SkinZone* zone : object().FindAllBelow<SkinZone>()) {
    if (unowned.empty()) unowned = zone->ShopState->UnownedSkins();
    if (unowned.empty()) return;
    const int skin = *Random::Pick(unowned);
    std::erase(unowned, skin);
    zone->SetSkin(skin);
  }
}
