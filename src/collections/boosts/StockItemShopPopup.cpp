/*
 * Runs a shop of pets with one row for each rarity in m_rarityIndexes. FillTabs draws a pet for
 * each row and starts the countdown, whose end calls Restock and so fills the rows again. Cups go
 * through OnTabBuy, which checks and pays, while an advertisement leads straight to Give. Both end
 * in Give, which puts the pet in the bag and takes one from the stock.
 */
#include "collections/boosts/StockItemShopPopup.h"

#include "collections/CollectionDataManager.h"
#include "core/AnalyticsLogger.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "ui/GameUtils.h"

void StockItemShopPopup::Build() {
  AddDialog({.title = "Boosts", .colour = Colours::Teal}, [this] {
    Add<Column>("Rows", {.gap = 14}, [this] {
      for (std::size_t i = 0; i < m_rarityIndexes.size(); ++i) {
        auto& row = Add<GearShopItemUI>("Boost");
        row.equippedText = "Sold out";
        row.m_placement = where::rw_buy_item;
        row.m_adEvent = GameConstants::EventItemShopRewarded;
        auto& tab = row.With<BoostItemTab>();
        tab.m_row = row;
        _tabs.emplace_back(tab);
      }
    });
    Add<Row>({.gap = 24}, [this] {
      auto& left = Add<Text>("New ones in", {.size = {220, 50}, .textSize = 36, .colour = Colours::Slate});
      m_countdown = left.With<CountdownText>();
      m_countdown->m_display = left;
      m_countdown->m_format = "New in {0}:{1:02}";
      m_restockButton = Add<ButtonEffectLogic>(
          "Restock", {.size = {260, 92}, .text = "Restock", .icon = "film", .colour = Colours::Purple});
    });
  });
}

void StockItemShopPopup::Init() {
  ShopCanvasPanel::Init();
  dialog->ShowPurse(m_money);
  for (const auto& tab : _tabs) {
    tab->m_money = m_money;
    // Asked before the advertisement, because OnBuyAd goes straight to Give, which doesn't look
    // whether the bag is full.
    tab->m_row->m_mayWatch = [this] { return !m_inventory->IsFull(); };
    tab->m_row->OnBuy.Add(*this, [this, tab](GearShopItemUI&) { OnTabBuy(*tab); });
    tab->m_row->OnBuyAd.Add(*this, [this, tab](GearShopItemUI&) { Give(*tab); });
  }
  m_countdown->OnCountdownComplete.Add(*this, &StockItemShopPopup::Restock);
  m_restockButton->OnClick.Add(*this, &StockItemShopPopup::OnRestockClicked);
  m_restockButton->object().SetActive(Utils_UIController::on_off_reward_button());
  // Comes after the loop: SetItem draws the row with the tab's m_money, which has to be set by
  // then.
  FillTabs();
}

void StockItemShopPopup::FillTabs() {
  for (std::size_t i = 0; i < _tabs.size(); ++i) {
    std::vector<const PetItem*> pets;
    for (const PetItem& pet : CollectionDataManager::Pets())
      if (pet.m_rarityIndex == m_rarityIndexes[i]) pets.push_back(&pet);
    // Pick gives a pointer to an entry that is itself a pointer, hence the two stars. If no pet
    // has this rarity, the row keeps what it had; one that was never filled has a stock of 0 and
    // counts as sold out.
    if (const auto* pet = Random::Pick(pets)) _tabs[i]->SetItem(**pet);
  }
  // Each filling starts the full time again, also one that came from the restock button: after a
  // restock with 20 seconds left, the next is 300 seconds away.
  m_countdown->StartCountdown(m_countTimer);
}

void StockItemShopPopup::Restock() {
  G67_NotifyManager::ShowTopNotice("New boosts have come!", Colours::Green, 2);
  FillTabs();
}

bool StockItemShopPopup::CanAffordNext() const {
  // Looks only at the first row with stock. If that one is too dear the answer is no, even when a
  // later row would be cheaper.
  const auto tab = std::ranges::find_if(_tabs, [](const auto& row) { return !row->IsOutOfStock(); });
  return tab != _tabs.end() && m_inventory->HasRoom() && m_money->CanAfford((*tab)->Pet()->m_cupPrice);
}

void StockItemShopPopup::OnTabBuy(BoostItemTab& tab) {
  // TrySpend stands last because it takes the money: a row that is sold out or a full bag ends the
  // purchase before anything is paid.
  if (tab.IsOutOfStock() || m_inventory->IsFull() || !m_money->TrySpend(tab.Pet()->m_cupPrice)) return;
  AnalyticsLogger::LogEvent(GameConstants::EventItemShopBuy(),
                            {{GameConstants::ParamValueIndex, GameUtils::ToLowerSnakeCase(tab.Pet()->m_itemName)}});
  Give(tab);
}

void StockItemShopPopup::Give(BoostItemTab& tab) {
  ParticleManager::PlayConfetti();
  AudioManager::PlayCongratsSound();
  m_inventory->AddPets({tab.Pet(), 0}, true, 1);
  if (m_inventory->HasFreeSlot()) m_inventory->EquipBest();
  tab.TakeOne();
}

void StockItemShopPopup::OnRestockClicked() {
  // Holds a Ref instead of a bare this, since the popup may be gone by the time the advertisement
  // has ended.
  const auto reward = [self = Ref(*this)] {
    if (!self) return;
    AnalyticsLogger::LogEvent(GameConstants::RewardedRestockEventName());
    self->Restock();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), reward, GameConstants::ShowWatchVideoFailedToast,
                           where::rw_restock);
}
