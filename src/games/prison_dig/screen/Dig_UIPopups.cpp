/*
 * Shows what he has dug up and lets him sell it all for an ad, and helps him when he is too tired
 * to dig. Both popups read the current state each time they are shown, and both give their reward
 * in a callback after the ad. Selling empties the bag first and then pays out the sum it returned;
 * refilling sets the energy to its maximum. Closing has effects of its own: the bag empties his
 * hand, and the energy popup asks for an interstitial.
 */
#include "games/prison_dig/screen/Dig_UIPopups.h"

#include "core/AnalyticsLogger.h"
#include "core/Utils_UIController.h"
#include "core/ads/AdRoom.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_EffectManager.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/screen/Dig_UIGame.h"
#include "ui/UIController.h"

namespace {

// In the morning he has lunch for nothing soon, and at night he stays in his cell.
bool CanBuyFood() {
  const Dig_Prisoner* seller = Dig_RoomManager::Instance->GetFoodSeller();
  // The seller is checked before his offer is read, as there may be none. Owning just the price is
  // meant to be enough, so it is CanAfford that decides here, as it does for the trade itself.
  return Dig_DataController::DayPart() == Dig_DataController::Afternoon && seller &&
         UIController::GetElement<Dig_UIGame>()->moneyController->CanAfford(seller->GetOffer()->price);
}

}  // namespace

// --- A row ---

void Dig_UIInventoryItem::Build() {
  With<Image>().Build({.size = {560, 96}, .colour = Colours::Cloud, .box = {.round = 24}});
  icon = Add<Image>("Find", {.at = At::Left(16), .size = Vec2(80)});
  nameText = Add<Text>("Name", {.at = At::Left(116), .textSize = 32, .colour = Colours::Slate, .align = Align::Left});
  priceText = Add<Text>("Worth", {.at = At::Right(24), .textSize = 34, .colour = Colours::Gold});
}

void Dig_UIInventoryItem::Setup(const Dig_ItemData& data, int count) {
  icon->SetSprite(data.displaySprite);
  nameText->Format("{} x{}", data.name, count);
  // The worth of the whole pile, not of one piece: 3 finds at 15 each show 45.
  priceText->Format("<icon=coin> {}", count * data.price);
  // Rows are reused, and Hide has switched them off.
  object().SetActive(true);
}

// --- The bag ---

void Dig_InventoryPopup::Build() {
  AddDialog({.title = "Your bag", .colour = Colours::Amber}, [this] {
    Add<Row>({.gap = 60}, [this] {
      capacityText = Add<Text>("Places", {.textSize = 36, .colour = Colours::White});
      sumPaperText = Add<Text>("Worth", {.textSize = 36, .colour = Colours::Gold});
    });
    m_list = Add<ScrollView>("Finds", {.size = {580, AdRoom::kList}, .gap = 10, .padding = 8});
    sellAllButton = Add<ButtonEffectLogic>(
        "Sell all", {.size = {340, 100}, .text = "Sell all now", .icon = "film", .colour = Colours::Green});
  });
}

void Dig_InventoryPopup::Init() {
  sellAllButton->OnClick.Add(*this, [this] {
    ShowRewardedFor(*this, where::rw_prison_dig_sell_item, [](Dig_InventoryPopup& popup) {
      AnalyticsLogger::LogEvent(GameConstants::RewardedSellItemEventName());
      popup.SellAndClose();
    });
  });
}

void Dig_InventoryPopup::Show() {
  BasePopup::Show();
  const Dig_Inventory& bag = *Dig_Player::Instance->inventory;
  capacityText->Format("{}/{}", bag.CountItems(), Dig_DataController::GetBagCapacity());
  capacityText->SetColour(bag.IsFull() ? Colours::Red : Colours::White);
  sumPaperText->Format("<icon=coin> {}", Dig_DataController::GetFoundItemsValue());
  // Counts the rows filled so far, and so is also the index of the next free one.
  std::size_t used = 0;
  for (int item = 0; std::cmp_less(item, Dig_DataController::Items().size()); ++item) {
    // Kinds he has none of take no row, so the list has no gaps: with counts 2, 0 and 5 two rows
    // are used.
    if (bag.GetCount(item) == 0) continue;
    // A row is made only when all the earlier ones are taken. They are kept for the next time, so
    // there are never more than the most kinds shown at once.
    if (used == rows.size()) {
      const Inside list(m_list->Contents());
      rows.emplace_back(Add<Dig_UIInventoryItem>("Kind"));
    }
    rows[used++]->Setup(Dig_DataController::Items()[static_cast<std::size_t>(item)], bag.GetCount(item));
  }
  m_list->SetPosition(1);
  // Nothing to sell, or reward buttons switched off: then there is no button either.
  sellAllButton->object().SetActive(Utils_UIController::on_off_reward_button() && bag.CountItems() > 0);
}

void Dig_InventoryPopup::Hide() {
  BasePopup::Hide();
  // All of them, as the next Show may need fewer rows and switches on only those it fills.
  for (const Ref<Dig_UIInventoryItem>& row : rows) row->object().SetActive(false);
  // The bag counts as something chosen in the toolbar, so closing it clears both his hand and the
  // marked slot.
  Dig_Player::Instance->SetHeldItem(nullptr);
  g_dig->OnToolbarSlotSelected.Raise(nullptr);
}

// Paid at once; the notes fly to him from before his eyes.
void Dig_InventoryPopup::SellAndClose() {
  // The sum has to be kept here, since the bag no longer knows it after the sale.
  const int total = Dig_Player::Instance->inventory->SellAll();
  // If the bag was emptied in the meantime, no money or notes are shown, but the popup still
  // closes.
  if (total > 0) {
    const Transform& eyes = Dig_CamController::Instance->MainCam();
    UIController::GetElement<Dig_UIGame>()->moneyAnim->AddMoney(total);
    Dig_EffectManager::Instance->FlyPapers(eyes.ToWorld({0, 0.4f, 2}), eyes.ToWorld({0, -0.6f, 0.3f}), total);
  }
  Hide();
}

// --- Energy ---

void Dig_RefillEnergyPopup::Build() {
  AddDialog({.title = "So hungry!", .colour = Colours::Orange}, [this] {
    Add<Image>({.size = Vec2(190), .sprite = "model/prison_dig/food-cake"});
    m_advice = Add<Text>("Advice", {.at = At::Across(), .colour = Colours::Slate, .wrap = true});
    refillButton = Add<ButtonEffectLogic>(
        "Fill up", {.size = {320, 100}, .text = "Fill up", .icon = "film", .colour = Colours::Green});
  });
  refillButton->With<RewardButtonGate>();
}

void Dig_RefillEnergyPopup::Init() {
  refillButton->OnClick.Add(
      *this, [this] { ShowRewardedFor(*this, where::rw_dig_prison_refill_energy, &Dig_RefillEnergyPopup::Refill); });
}

void Dig_RefillEnergyPopup::Show() {
  // The first advice that fits is taken, from the nearest help to the farthest: his own food, the
  // cook while he learns, the seller, and at last the free lunch. The seller is asked about only
  // when he has no food and the lessons are done.
  const char* const food = Dig_DataController::HasFood()           ? "Eat what you have!"
                           : !Dig_DataController::IsTutorialDone() ? "The cook has something for you!"
                           : CanBuyFood()                          ? "Buy something to eat!"
                                                                   : "Lunch is free at noon.";
  m_advice->Format("You are too tired to dig. {}", food);
  BasePopup::Show();
}

void Dig_RefillEnergyPopup::Refill() {
  AnalyticsLogger::LogEvent("rw_dig_prison_refill_energy");
  Dig_DataController::SetEnergy(Dig_DataController::MaxEnergy());
  // The popup may have been closed before the reward came. Hiding it again would also ask for
  // another interstitial.
  if (isShow) Hide();
}

void Dig_RefillEnergyPopup::Hide() {
  BasePopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}
