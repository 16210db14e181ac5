/*
 * Fills a shop with one row per pickaxe, and builds the stall that opens it. Init copies the
 * template row for each pickaxe and ties its buttons to the pickaxe's index, which is also the
 * row's place in m_items. Paying with money goes through OnBuy, which looks at status and price,
 * while the advertisement button goes straight to Buy. Both end in Use, which equips the pickaxe,
 * updates the rows concerned and raises OnPickaxeChanged if the choice is new.
 */
#include "games/lucky_block/Lucky_ShopPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "engine/data/Texts.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/lucky_block/Lucky_Data.h"
#include "games/lucky_block/Lucky_Effects.h"
#include "games/lucky_block/Lucky_Events.h"
#include "ui/UIController.h"

// Whole-number division raises the count by one every second pickaxe: 1 gives 2, 5 gives 4, 17
// gives 10. The clamp lifts pickaxe 0 from 1 to 2 and holds everything after 17 at 10.
int Lucky_ShopPopup::AdsFor(int pickaxe) { return std::clamp((pickaxe + 1) / 2 + 1, 2, 10); }

void Lucky_ShopPopup::Build() {
  AddDialog({.title = "Pickaxes", .colour = Colours::Amber}, [this] {
    scrollRect = Add<ScrollView>("Pickaxes", {.size = {580, AdRoom::kList}, .gap = 10, .padding = 8});
  });
  const AsTemplate templates;
  shopItemTemplate = Add<GearShopItemUI>("Pickaxe");
}

void Lucky_ShopPopup::Init() {
  MRecPopup::Init();
  dialog->ShowPurse(m_money);
  const int count = static_cast<int>(Lucky_DataController::Pickaxes().size());
  for (int i = 0; i < count; ++i) {
    auto& row = Copy(*shopItemTemplate, CopyTo{.parent = &scrollRect->Contents().object()});
    row.object().SetName(Lucky_DataController::Pickaxe(i).pickaxeName);
    row.ownedText = "Use";
    row.equippedText = "In use";
    row.m_placement = where::rw_lucky_shop_pickaxe;
    row.OnBuy.Add(*this, [this, i](GearShopItemUI&) { OnBuy(i); });
    row.OnBuyAd.Add(*this, [this, i](GearShopItemUI&) { Buy(i); });
    // Describe finds the row through m_items, so the row has to be entered first.
    m_items.emplace_back(row);
    Describe(i);
  }
}

void Lucky_ShopPopup::Describe(int pickaxe) {
  const Lucky_PickaxeData& data = Lucky_DataController::Pickaxe(pickaxe);
  const bool inUse = pickaxe == Lucky_DataController::EquippedPickaxe();
  // The pickaxe in use counts as owned even if it was never unlocked.
  const bool owned = inUse || Lucky_PickaxeDataController::GetPickaxe(pickaxe)->unlocked;
  Row(pickaxe).Init({.id = std::to_string(pickaxe),
                     .icon = "model/" + data.model,
                     .name = data.pickaxeName,
                     .power = Format("Strength {0}", data.dmg),
                     .price = data.price,
                     .rarity = data.rarity,
                     .adsRequired = Utils_UIController::on_off_reward_button() ? AdsFor(pickaxe) : 0,
                     .owned = owned,
                     .money = m_money});
  if (inUse) Row(pickaxe).MarkEquipped();
}

void Lucky_ShopPopup::Show() {
  // Searches from the end, so gaps don't matter: with rows 0 and 2 owned out of five it stops at
  // 3. If the last one is owned, the remainder below wraps to row 0; it needs at least one row.
  std::size_t next = m_items.size();  // after the best that he has
  while (next > 0 && m_items[next - 1]->GetStatus() == GearShopItemUI::Status::ForSale) --next;
  m_items[next % m_items.size()]->ComeFirst();
  MRecPopup::Show();
}

void Lucky_ShopPopup::OnBuy(int pickaxe) {
  switch (Row(pickaxe).GetStatus()) {
    case GearShopItemUI::Status::Owned: return Use(pickaxe);
    case GearShopItemUI::Status::Equipped: return;
    case GearShopItemUI::Status::ForSale: break;
  }
  if (!m_money->TrySpend(Lucky_DataController::Pickaxe(pickaxe).price)) return;
  AnalyticsLogger::LogEvent(GameConstants::BuyUpgradableEventName(),
                            {{GameConstants::ParamValueIndex, std::to_string(pickaxe)}});
  Buy(pickaxe);
}

void Lucky_ShopPopup::Buy(int pickaxe) {
  Lucky_PickaxeDataController::Unlock(pickaxe);
  Lucky_AudioController::PlayOneShot("purchase");
  Use(pickaxe);
}

void Lucky_ShopPopup::Use(int pickaxe) {
  // Has to be read before the next line overwrites it: it tells which row goes out of use, and
  // whether anything changed at all.
  const int before = Lucky_DataController::EquippedPickaxe();
  Lucky_DataController::SetEquippedPickaxe(pickaxe);
  Describe(pickaxe);
  if (before == pickaxe) return;
  Row(before).Equip();  // his, for as long as this is open, also if he never bought it
  g_lucky->OnPickaxeChanged.Raise();
}

// --- The stall ---

void Lucky_ShopPickaxe::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  Add<Figure>("Stall", {.model = "gear-stand"});
  auto& body = With<BoxCollider>();
  body.SetSize({2.6f, 2.2f, 1.2f});
  body.SetCentre({0, 1.1f, 0.1f});
  // Indices into the pickaxe list, which therefore needs at least ten entries.
  constexpr int kShown[] = {1, 4, 9};
  for (int i = 0; i < 3; ++i)
    Add<Figure>("On display", {.model = Lucky_DataController::Pickaxe(kShown[i]).model,
                               .at = {0.75f * static_cast<float>(i - 1), 1.18f, 0.3f},
                               .turn = {0, 0, 12},
                               .scale = Vec3(0.6f)});
  auto& interact = With<EventInteract>();
  interact.nameIndicator = "Pickaxes";
  interact._disIndicator = 3.2f;
  interact.HideOnClick = false;  // who closes the shop may want to open it again
  interact.posIndicator = AddObject("Button", {.at = {0, 1.6f, 0.8f}}).transform();
}

void Lucky_ShopPickaxe::Wake() {
  Get<EventInteract>().InteractAction.Add(*this, [] { UIController::ShowElement<Lucky_ShopPopup>(); });
}
