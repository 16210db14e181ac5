/*
 * Lists trails as rows, sells them and keeps one selected. Cups, advertisements and offers on the
 * map all end in TrailController::Unlock, whose event calls Select. Select swaps the multiplier,
 * fills the rows again and tells the listeners. An index means the same trail in the data, in
 * m_buttons and in the controller.
 */
#include "collections/trails/TrailItemShopPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "engine/interface/ScrollView.h"
#include "ui/GameUtils.h"

void TrailItemShopPopup::Build() {
  AddDialog({.title = "Trails", .colour = Colours::Magenta}, [this] {
    m_contentTransform = Add<ScrollView>("Trails", {.size = {580, 696}, .gap = 10, .padding = 8}).Contents().object();
  });
  const AsTemplate templates;
  // Only a pattern: Init copies it for each trail.
  m_buttonTemplate = Add<GearShopItemUI>("Trail");
}

void TrailItemShopPopup::Init() {
  ShopCanvasPanel::Init();
  dialog->ShowPurse(m_cup);
  m_trailController.Load();
  for (int i = 0; i < static_cast<int>(m_trailController.m_trailData->size()); ++i) {
    const TrailItem& trail = m_trailController.At(i);
    auto& row = Copy(*m_buttonTemplate, CopyTo{.parent = m_contentTransform.Get()});
    row.object().SetName(trail.m_itemName);
    row.ownedText = "Wear";
    row.equippedText = "Worn";
    row.m_placement = where::rw_buy_trail;
    row.m_adEvent = GameConstants::EventItemShopRewarded;
    row.OnBuy.Add(*this, [this, i](GearShopItemUI&) { OnBuy(i); });
    row.OnBuyAd.Add(*this, [this, i](GearShopItemUI&) { m_trailController.Unlock(i); });
    if (m_canBeHeard) LetHear(row, trail);
    m_buttons.emplace_back(row);
  }
  m_trailController.OnTrailUnlocked.Add(*this, &TrailItemShopPopup::Select);
  // Needed even though Select refreshes too: without a saved choice Select isn't called, and the
  // rows would stay unfilled.
  Refresh();
  // As m_selected is still -1, the saved trail passes through Select in full: its multiplier is
  // applied and OnTrailSelected is raised.
  if (const int worn = m_trailController.SelectedIndex(); worn >= 0) Select(worn);
}

void TrailItemShopPopup::Show() {
  // FirstLocked gives -1 when he has all, which becomes row 0. The list must hold at least one
  // trail.
  m_buttons[static_cast<std::size_t>(std::max(m_trailController.FirstLocked(), 0))]->ComeFirst();
  ShopCanvasPanel::Show();
}

void TrailItemShopPopup::LetHear(GearShopItemUI& row, const TrailItem& trail) {
  Button& picture = row.MakeIconButton();
  // The reference leads into the trail data, not to a copy, so that data must live as long as the
  // button.
  picture.OnClick.Add(*this, [&trail] { TrailButtonEvent->Raise(trail); });
  const Inside inside(picture);
  Add<Image>("Can be heard", {.at = At::BottomRight(-6, -2), .size = Vec2(40), .sprite = "sound"});
}

const TrailItem* TrailItemShopPopup::Selected() const {
  return m_selected < 0 ? nullptr : &m_trailController.At(m_selected);
}

bool TrailItemShopPopup::CanAffordNext() const {
  const int next = m_trailController.FirstLocked();
  return next >= 0 && m_cup->CanAfford(m_trailController.At(next).m_cupPrice);
}

void TrailItemShopPopup::OnBuy(int trail) {
  // On an owned trail the same button means wearing it, and costs nothing.
  if (m_trailController.IsTrailUnlocked(trail)) return Select(trail);
  const TrailItem& item = m_trailController.At(trail);
  if (!m_cup->TrySpend(item.m_cupPrice)) return;
  AnalyticsLogger::LogEvent(GameConstants::EventItemShopBuy(),
                            {{GameConstants::ParamValueIndex, GameUtils::ToLowerSnakeCase(item.m_itemName)}});
  // No Select is needed here, as it follows from OnTrailUnlocked.
  m_trailController.Unlock(trail);
}

void TrailItemShopPopup::Select(int trail) {
  if (trail == m_selected) return;
  // Read before m_selected changes; with no trail yet it is 1.
  const double before = Selected() ? Selected()->m_baseMultiplier : 1;
  m_selected = trail;
  m_trailController.Select(trail);
  // The stat holds other factors too, so only the ratio goes in: from x2 to x3 it is multiplied by
  // 1.5, from none to x3 by 3. A multiplier of 0 would break the next division.
  if (m_buffStat) m_buffStat->Multiply(Selected()->m_baseMultiplier / before);
  Refresh();
  OnTrailSelected.Raise(*Selected());
}

void TrailItemShopPopup::Refresh() {
  for (int i = 0; i < static_cast<int>(m_buttons.size()); ++i) {
    const TrailItem& trail = m_trailController.At(i);
    GearShopItemUI& row = *m_buttons[static_cast<std::size_t>(i)];
    row.Init({.id = GameUtils::ToLowerSnakeCase(trail.m_itemName),
              .icon = trail.m_displayIcon,
              .name = trail.m_itemName,
              .power = Format("{0} x{1:.3g}", m_multiplies, trail.m_baseMultiplier),
              .price = static_cast<double>(trail.m_cupPrice),
              .adsRequired = trail.m_itemAdAmount,
              .owned = m_trailController.IsTrailUnlocked(i),
              .money = m_cup,
              .tint = trail.m_trailColor});
    if (i == m_selected) row.Equipped();
  }
}
