/*
 * Sells the gears that GearDataManager knows, leaving out those that are unlocked from the start.
 * Init reloads the gears and copies the template row for each, and Show moves the first one still
 * for sale to the front. OnBuy leads from the money to the toolbar, then to the saved unlock and
 * the mark on the row.
 */
#include "gameplay/gear/GearShopPopup.h"

#include "core/sound/AudioManager.h"
#include "ui/UIController.h"

void GearShopPopup::Build() {
  AddDialog({.title = "Tools", .colour = Colours::Teal}, [this] {
    contentParent =
        Add<ScrollView>("Gears", {.size = {580, AdRoom::kList}, .gap = 10, .padding = 8}).Contents().object();
  });
  const AsTemplate templates;
  templateShopItem = Add<GearShopItemUI>("Gear");
}

void GearShopPopup::Init() {
  MRecPopup::Init();
  dialog->ShowPurse(m_moneyController);
  m_gearDataController->Reload();
  for (const GearEntry& entry : GearDataManager::GetEntries()) {
    if (entry.Data->gearsData.Unlocked) continue;
    auto& row = Copy(*templateShopItem, CopyTo{.parent = contentParent.Get()});
    row.object().SetName(entry.Data->gearsData.m_name);
    row.Init(entry, m_moneyController);
    if (entry.IsUnlocked) row.MarkEquipped();  // there is nothing more to do with it here
    row.OnBuy.Add(*this, &GearShopPopup::OnBuy);
  }
}

void GearShopPopup::Show() {
  const auto rows = contentParent->FindAllBelow<GearShopItemUI>(Search::All);
  const auto next = std::ranges::find(rows, GearShopItemUI::Status::ForSale, &GearShopItemUI::GetStatus);
  // Once nothing is for sale, the rows keep the order they have.
  if (next != rows.end()) (*next)->ComeFirst();
  MRecPopup::Show();
}

void GearShopPopup::OnBuy(GearShopItemUI& row) {
  const GearData_SO& gear = *row.GetGear();
  if (GearDataManager::GetEntry(gear.id)->IsUnlocked) return row.MarkEquipped();  // he may have it from elsewhere
  // The status is tested first, because TrySpend already takes the money. If he can't pay, gear,
  // save and row stay as they are.
  if (row.GetStatus() != GearShopItemUI::Status::ForSale || !m_moneyController->TrySpend(gear.price)) return;
  m_toolbar->AddGear(gear.gearsData, gear.id);
  GearDataManager::Unlock(gear.id);
  row.MarkEquipped();
  AudioManager::Play("purchase");
}

void GearShopOpener::Wake() {
  Get<EventInteract>().InteractAction.Add(*this, [] { UIController::ShowElement<GearShopPopup>(); });
}
