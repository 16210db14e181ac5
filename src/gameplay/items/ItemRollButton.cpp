/*
 * Keeps one item on offer, drawn at random, and gives it to the player after a rewarded
 * advertisement. Begin draws the first offer, and Frame draws another when changeInterval has
 * passed. A click leads through AdsManager to Grant, which logs the item, adds it to the bag and
 * draws again. Roll is the one place that sets m_offer, and it keeps icon, text and button in step
 * with it.
 */
#include "gameplay/items/ItemRollButton.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/ads/AdsManager.h"
#include "core/ads/RewardButtonGate.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"
#include "gameplay/items/InventoryManager.h"

void ItemRollButton::Build(const Settings& settings) {
  button = With<ButtonEffectLogic>();
  button->Build({.at = settings.at, .size = {170, 150}, .colour = Colours::Purple});
  icon = Add<Image>("Icon", {.at = {0, 22}, .size = Vec2(84)});
  describeText = Add<Text>("Text", {.at = At::Bottom(12), .size = {158, 34}, .textSize = 26});
  m_look = With<Group>();
  With<RewardButtonGate>().Film();
}

void ItemRollButton::Begin() {
  Roll();
  button->OnClick.Add(*this, [this] { OnClick(); });
}

void ItemRollButton::Frame() {
  if ((m_timer += Time::Delta()) >= changeInterval) Roll();
}

void ItemRollButton::Roll() {
  // Each draw starts the wait anew, also one after a click or a grant.
  m_timer = 0;
  std::vector<const ItemInfo*> candidates;
  for (const ItemInfo& item : itemDatabase->items)
    if (item.canRoll && !InventoryManager::Instance->Has(item)) candidates.push_back(&item);
  const auto* drawn = Random::Pick(candidates);
  m_offer = drawn ? *drawn : nullptr;
  button->SetInteractable(m_offer != nullptr);
  m_look->SetAlpha(m_offer ? 1 : 0);
  if (!m_offer) return;
  icon->SetSprite(m_offer->icon);
  describeText->SetText(m_offer->describe);
}

void ItemRollButton::OnClick() {
  if (!m_offer || InventoryManager::Instance->Has(*m_offer)) return Roll();  // nobody watches for what he has
  // The item is captured at the click, as Roll may change m_offer while the advertisement runs;
  // the button itself may be gone by then.
  const auto reward = [self = Ref(*this), item = m_offer] {
    if (self) self->Grant(*item);
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_adventure_game_buff);
}

void ItemRollButton::Grant(const ItemInfo& item) {
  std::string name = item.itemName;
  std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
  AnalyticsLogger::LogEvent("rw_adventure_game_buff", {{GameConstants::ParamBuffIndex, name}});
  InventoryManager::Instance->AddItem(item.itemName);
  Roll();
}
