/*
 * Builds the upgrade shop's dialog and keeps its three rows in step with the player's dollars. A
 * table pairs each upgrade with the functions that read its value, tell its price and buy it, so
 * one row class serves all three by index. Purchases go to G67_DollarsManager, whose events call
 * Refresh to redraw the purse and the rows while the popup is open. During a lesson a row fades
 * and locks the other two through AllowOnly, until EndTutorial frees them.
 */
#include "games/money_run/screen/G67_ShopDollarUI.h"

#include "characters/moving/G67_CharacterSpeed.h"
#include "games/money_run/G67_DollarsManager.h"
#include "games/money_run/runners/G67_CharacterHeal.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/money/ShortNumberFormat.h"

namespace {

// The values live in different singletons, so now is a free function, while cost and buy are
// members called on the dollars manager.
struct Upgrade {
  const char *name, *icon;
  int64_t (*now)();
  // Added to the present value for the preview: with now at 100 and more at 10, the row shows 100
  // and then 110.
  int more;
  int64_t (G67_DollarsManager::*cost)() const;
  void (G67_DollarsManager::*buy)();
};
// The order is tied to the lessons: G67_TutorialSteps adds the row's index to UpgradeSpeed, so an
// entry moved here would be taught in another's step. Income is the reward before the rebirth
// multiplier, which G67_UiStats applies.
const Upgrade kTable[G67_ShopDollarUI::kUpgrades] = {
    {"Speed", "speed", [] { return int64_t{ToInt64(G67_CharacterSpeed::Instance->GetCurrentSpeed())}; },
     G67_DollarsManager::kMoreSpeed, &G67_DollarsManager::GetSpeedCost, &G67_DollarsManager::BuySpeedUpgrade},
    {"Health", "heart", [] { return int64_t{G67_CharacterHeal::Instance->GetMaxHealth()}; },
     G67_DollarsManager::kMoreHealth, &G67_DollarsManager::GetHealthCost, &G67_DollarsManager::BuyHealthUpgrade},
    {"Income", "bill", [] { return G67_DollarsManager::Instance->GetDollarReward(); }, G67_DollarsManager::kMoreReward,
     &G67_DollarsManager::GetIncomeCost, &G67_DollarsManager::BuyIncomeUpgrade}};

}  // namespace

// --- One thing ---

void G67_UpgradeRow::Build(const Settings& settings) {
  constexpr Vec2 kSize{548, 118};
  // Has to be from 0 to 2, as it indexes kTable here, in Buy and in Refresh.
  m_upgrade = settings.upgrade;
  const Upgrade& upgrade = kTable[m_upgrade];
  With<Image>().Build({.size = kSize, .colour = Colours::Slate.WithAlpha(0.12f), .box = {.round = 28}});
  // AllowOnly and Buy fetch this group to fade or lock the whole row at once.
  With<Group>();
  Add<Image>("Icon", {.at = At::Left(18), .size = Vec2(72), .sprite = upgrade.icon});
  Add<Column>("What", {.at = At::Left(108), .gap = 2, .align = {0, 0.5f}}, [&] {
    Add<Text>({.text = upgrade.name, .textSize = 30, .colour = Colours::Slate});
    m_change = Add<Text>("Change", {.size = {236, 46}, .text = "0", .textSize = 38, .align = Align::Left});
  });
  m_buy = Add<ButtonEffectLogic>(
      "Buy " + std::string(upgrade.name),
      {.at = At::Right(14), .size = {180, 90}, .text = "0", .colour = Colours::Green, .textSize = 34, .click = [this] {
         Buy();
       }});
}

void G67_UpgradeRow::Buy() {
  std::invoke(kTable[m_upgrade].buy, *G67_DollarsManager::Instance);
  if (m_isTaught) Get<Group>().SetInteractable(false);  // a second one would cost what the next lesson needs
}

// Searches the parents and dereferences the result at once, so a row has to stay under its shop.
G67_ShopDollarUI& G67_UpgradeRow::Shop() const { return *object().FindInParents<G67_ShopDollarUI>(); }

void G67_UpgradeRow::Refresh() {
  const Upgrade& upgrade = kTable[m_upgrade];
  const G67_DollarsManager& dollars = *G67_DollarsManager::Instance;
  const int64_t now = upgrade.now(), cost = std::invoke(upgrade.cost, dollars);
  m_change->Format("{} <icon=play> <color=lime>{}</color>", ShortNumberFormat::Format(now),
                   ShortNumberFormat::Format(now + upgrade.more));
  m_buy->Label()->Format("<icon=bill> {}", ShortNumberFormat::Format(cost));
  // An exact match is enough: 500 dollars turn a price of 500 green, and one of 501 grey. This
  // changes the colour and doesn't lock the button.
  m_buy->SetColour(dollars.Dollars() >= cost ? Colours::Green : Colours::Grey);
}

void G67_UpgradeRow::BeginTutorial() {
  m_isTaught = true;
  G67_ShopDollarUI& shop = Shop();
  if (!shop.isShow) shop.Show();
  shop.AllowOnly(this);
  TutorialHandPointer::AttachPointGesture(m_buy->transform());
}

// Frees all rows, also this one, which Buy may have locked.
void G67_UpgradeRow::EndTutorial() {
  m_isTaught = false;
  Shop().AllowOnly(nullptr);
  TutorialHandPointer::HidePointGesture();
}

// --- All of them ---

void G67_ShopDollarUI::Build() {
  AddDialog({.title = "Upgrades", .colour = Colours::Blue, .gap = 14}, [this] {
    m_purse = Add<Text>("Purse", {.text = "<icon=bill> 0", .textSize = 44, .colour = Colours::Gold});
    for (int i = 0; i < kUpgrades; ++i)
      m_rows[static_cast<std::size_t>(i)] = Add<G67_UpgradeRow>(kTable[i].name, {.upgrade = i});
  });
  main->rect().SetAnchoredY(-60);  // below the lesson and the notices about what he buys
}

void G67_ShopDollarUI::Init() {
  G67_DollarsManager::Instance->OnDollarsChanged.Add(*this, &G67_ShopDollarUI::Refresh);
  G67_DollarsManager::Instance->OnRewardValuesChanged.Add(*this, &G67_ShopDollarUI::Refresh);
}

void G67_ShopDollarUI::Refresh() {
  // The events also arrive while the popup is closed. Skipping them loses nothing, since
  // OnPopupShown refreshes.
  if (!isShow) return;
  m_purse->Format("<icon=bill> {}", ShortNumberFormat::Format(G67_DollarsManager::Instance->Dollars()));
  for (const Ref<G67_UpgradeRow>& row : m_rows) row->Refresh();
}

// With the Health row given, Speed and Income drop to 0.3 alpha and are locked, while Health gets
// full alpha and is unlocked.
void G67_ShopDollarUI::AllowOnly(const G67_UpgradeRow* row) {
  constexpr float kFaded = 0.3f;
  for (const Ref<G67_UpgradeRow>& other : m_rows) {
    const bool allowed = !row || other == row;
    other->Get<Group>().SetAlpha(allowed ? 1 : kFaded);
    other->Get<Group>().SetInteractable(allowed);
  }
}
