/*
 * Sells the barbells and remembers which one is in use. Build makes the dialog and a template, and
 * Init copies a row for each level and brings back the saved barbell. A purchase runs from
 * OnRowBuy or the advertisement's callback through Unlock and Apply to Use, which updates the row,
 * the barbell and its toolbar button. Level, row and saved index are the same number throughout.
 * m_gear, m_toolBar and m_moneyController must be set before Init.
 */
#include "games/kick_a_block/UpgradableGear_ShopPopup.h"

#include "core/AnalyticsLogger.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/saves/MiniGamePrefs.h"
#include "core/sound/AudioManager.h"
#include "engine/data/Texts.h"

namespace {

constexpr const char* kKey = "barbell";

const std::vector<Lucky_PickaxeData>& Levels() { return Training_Gear::All()->pickaxeData; }
const Lucky_PickaxeData& Level(int level) { return Levels()[static_cast<std::size_t>(level)]; }

}  // namespace

int UpgradableGear_DataHolder::GetEquippedIndex() {
  const int index = MiniGamePrefs::GetIntFor(kKey, GamePrefs::CurrentMinigame, -1);
  // A saved index past the list or below -1 counts as none: with 8 levels, both 9 and -5 give -1.
  return index < static_cast<int>(Levels().size()) ? std::max(index, -1) : -1;
}

void UpgradableGear_DataHolder::SetEquippedIndex(int index) {
  MiniGamePrefs::SetIntFor(kKey, GamePrefs::CurrentMinigame, index);
}

void UpgradableGear_ShopPopup::Build() {
  AddDialog({.title = "Barbells", .colour = Colours::Pink}, [this] {
    scrollRect = Add<ScrollView>("Barbells", {.size = {580, AdRoom::kList}, .gap = 10, .padding = 8});
  });
  const AsTemplate templates;
  m_template = Add<GearShopItemUI>("Barbell");
}

void UpgradableGear_ShopPopup::Init() {
  MRecPopup::Init();
  dialog->ShowPurse(m_moneyController);
  Lucky_PickaxeDataController::Init();
  Lucky_PickaxeDataController::Load(Training_Gear::All());
  const int equipped = UpgradableGear_DataHolder::GetEquippedIndex();
  for (int i = 0; i < static_cast<int>(Levels().size()); ++i) {
    const Lucky_PickaxeData& data = Level(i);
    auto& row = Copy(*m_template, CopyTo{.parent = &scrollRect->Contents().object()});
    row.object().SetName(data.pickaxeName);
    row.ownedText = "Use";
    row.equippedText = "In use";
    row.m_placement = where::rw_lucky_shop_weight;
    // An advertisement is asked for only if the level wants one and the reward switch is on. The
    // level in use counts as owned even if it isn't marked as unlocked.
    row.Init({.id = std::to_string(i),
              .icon = "model/" + data.model,
              .name = data.pickaxeName,
              .power = Format("Strength +{0}/s", data.dmg),
              .price = data.price,
              .rarity = data.rarity,
              .adsRequired = data.forAd && Utils_UIController::on_off_reward_button() ? 1 : 0,
              .owned = i == equipped || Lucky_PickaxeDataController::GetPickaxe(i)->unlocked,
              .money = m_moneyController});
    row.OnBuy.Add(*this, [this, i](GearShopItemUI&) { OnRowBuy(i); });
    row.OnBuyAd.Add(*this, [this, i](GearShopItemUI&) {
      Unlock(i);
      Apply(i);
    });
    _shopItems.emplace_back(row);
  }
  if (equipped >= 0) Use(equipped);
}

void UpgradableGear_ShopPopup::Show() {
  const int next = GetNextUpgradeIndex();
  // With 5 rows, owning the last gives 5 and owning none gives 6; both lie past the end and bring
  // row 0 to the front.
  Row(next < static_cast<int>(_shopItems.size()) ? next : 0).ComeFirst();
  MRecPopup::Show();
}

// --- Buying ---

void UpgradableGear_ShopPopup::OnRowBuy(int level) {
  if (!IsOwned(level)) {
    // With too little money nothing is unlocked or put to use. A level that he owns skips this
    // block and is used again for free.
    if (!m_moneyController->TrySpend(Level(level).price)) return;
    Unlock(level);
    AnalyticsLogger::LogEvent(GameConstants::BuyUpgradableEventName(),
                              {{GameConstants::ParamValueIndex, std::to_string(level)}});
  }
  Apply(level);
}

void UpgradableGear_ShopPopup::Unlock(int level) {
  Lucky_PickaxeDataController::Unlock(level);
  ParticleManager::PlayConfetti();
}

void UpgradableGear_ShopPopup::Apply(int level) {
  const int before = UpgradableGear_DataHolder::GetEquippedIndex();
  // Applying the level already in use saves nothing, but still passes through Use. For the first
  // barbell before is -1, and there is no former row to tell.
  if (before != level) {
    if (before >= 0) Row(before).Equip();
    UpgradableGear_DataHolder::SetEquippedIndex(level);
  }
  Use(level);
  if (isShow) Hide();  // the advertisement may have ended after he closed it
}

void UpgradableGear_ShopPopup::Use(int level) {
  Row(level).MarkEquipped();
  m_gear->SetData(Level(level));
  const Sprite picture("model/" + Level(level).model);
  Plinth_UIToolItem* button = m_toolBar->FindButton(*m_gear);
  // The first barbell adds the button; later ones find it and only change its picture.
  if (!button) {
    button = &m_toolBar->AddExistingGear(*m_gear, picture);
    button->object().SetName("Barbell");
  }
  button->SetIcon(picture);
}

// --- What he could buy ---

bool UpgradableGear_ShopPopup::CanAfford(int level) const {
  return IsOwned(level) || m_moneyController->CanAfford(Level(level).price);
}

bool UpgradableGear_ShopPopup::CanBuyItemAt(int level) const {
  // The upper bound is tested first, because IsOwned indexes the rows unchecked. A level below 0
  // mustn't be passed.
  return level < static_cast<int>(_shopItems.size()) && !IsOwned(level) && CanAfford(level);
}

int UpgradableGear_ShopPopup::GetNextUpgradeIndex() const {
  const int count = static_cast<int>(_shopItems.size());
  // From the top down, so gaps don't matter: who owns 0 and 3 gets 4.
  for (int level = count - 1; level >= 0; --level)
    if (IsOwned(level)) return level + 1;
  return count + 1;
}
