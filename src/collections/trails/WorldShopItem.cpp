/*
 * A pad under a sign, where advertisements unlock a trail. SetController must come before
 * SetTrail, which reads the trail from it. When the pad unlocks, OnBought logs the trail and
 * unlocks it in the same controller, so the shop learns of it too.
 */
#include "collections/trails/WorldShopItem.h"

#include "characters/player/OutOfTheWay.h"
#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "engine/interface/Group.h"
#include "engine/interface/Lists.h"
#include "engine/interface/WorldCanvas.h"
#include "ui/GameUtils.h"
#include "ui/markers/BillboardManager.h"

void WorldShopItem::Build() {
  m_zone = Add<AdPurchasableZone>("Pad", {.colour = Colours::Usable});
  Object& sign = AddObject("Sign", {.at = {0, 1.9f, 0}});
  sign.With<OutOfTheWay>().m_radius = 1.1f;
  const Inside inside(sign);
  auto& offer = Add<WorldCanvas>("Offer", {.turn = {0, 180, 0}, .size = {320, 320}, .unit = 0.008f}, [this] {
    Add<Column>("Trail", {.gap = 0}, [this] {
      m_multi = Add<Text>("Power", {.textSize = 44, .colour = Colours::Yellow});
      m_sprite = Add<Image>("Picture", {.size = Vec2(170)});
      m_name = Add<Text>("Name", {.textSize = 40});
    });
  });
  offer.object().With<Group>();
  BillboardManager::RegisterYLimited(sign.transform());
}

void WorldShopItem::Wake() {
  m_zone->OnUnlock.Add(*this, &WorldShopItem::OnBought);
  if (!Utils_UIController::on_off_reward_button()) object().SetActive(false);
}

void WorldShopItem::SetTrail(int trail) {
  m_id = trail;
  const TrailItem& item = m_controller->At(trail);
  // The pad gets one less than the trail's amount: 3 becomes 2, and 1 becomes 0.
  m_zone->Init(item.m_itemAdAmount - 1);
  m_sprite->SetSprite(item.m_displayIcon);
  m_sprite->SetColour(item.m_trailColor);
  m_name->SetText(item.m_itemName);
  m_multi->object().SetActive(item.m_baseMultiplier > 1);
  m_multi->Format("x{:.3g}", item.m_baseMultiplier);
}

void WorldShopItem::OnBought() {
  // Nothing has been offered yet, and m_controller may still be null.
  if (m_id < 0) return;
  AnalyticsLogger::LogEvent(
      GameConstants::EventItemMap(),
      {{GameConstants::ParamValueIndex, GameUtils::ToLowerSnakeCase(m_controller->At(m_id).m_itemName)}});
  // Comes last: its event can make TrailOfferManager put another trail here at once, and m_id
  // would then name that one in the log.
  m_controller->Unlock(m_id);
}
