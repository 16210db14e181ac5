/*
 * Fills the popup with one prisoner's offer and hands the goods over by either of two ways: paid
 * in money, or earned by watching an ad. ShowOffer sets the item and clears traded, and both ways
 * end in Deliver, which announces the item to the toolbar and moves the food lesson on. An ad may
 * end after the popup has turned to another offer, so that way carries its own item along instead
 * of reading the current one.
 */
#include "games/prison_dig/screen/Dig_TradePopup.h"

#include "core/AnalyticsLogger.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/sound/AudioManager.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "games/prison_dig/screen/Dig_UIGame.h"

namespace {

MoneyController& Money() { return *Dig_GameManager::Instance->uiGame->moneyController; }

// "Sleeping bag" is told as "sleeping_bag".
AnalyticsLogger::Parameters NameOf(const Dig_ItemTool_SO& item) {
  std::string name = item.itemName;
  for (char& letter : name) letter = letter == ' ' ? '_' : static_cast<char>(std::tolower(letter));
  return {{"item_name", name}};
}

}  // namespace

void Dig_TradePopup::Build() {
  AddDialog({.title = "For sale", .colour = Colours::Teal}, [this] {
    Add<Row>({.gap = 30}, [this] {
      avatarImage = Add<Image>("Goods", {.size = Vec2(190)});
      Add<Column>({.gap = 12}, [this] {
        nameItemText = Add<Text>("Name", {.textSize = 44});
        usingText = Add<Text>("Use", {.textSize = 32, .colour = Colours::Lime});
        priceSellText = Add<Text>("Price", {.textSize = 34});
      });
    });
    Add<Row>({.gap = 24}, [this] {
      tradeButton = Add<PriceButton>("Trade", {.size = {260, 100}, .click = [this] { OnTradeClicked(); }});
      adsButton = Add<ButtonEffectLogic>(
          "For an ad", {.size = {200, 100}, .text = "Free", .icon = "film", .colour = Colours::Purple});
    });
  });
  adsButton->With<RewardButtonGate>();
}

void Dig_TradePopup::Init() {
  adsButton->OnClick.Add(*this, [this] {
    // The offer is taken at the tap, so the reward is what he chose then, even if ShowOffer has
    // changed item meanwhile.
    ShowRewardedFor(*this, where::rw_prison_dig_trade_item,
                    [offer = item](Dig_TradePopup& popup) { popup.OnAdWatched(*offer); });
  });
}

void Dig_TradePopup::ShowOffer(const std::string& namePeople, const Dig_ItemTool_SO& offer) {
  // Only the address is kept, so the offer has to outlive the popup's use of it, and that of an ad
  // still running.
  item = &offer;
  traded = false;
  avatarImage->SetSprite(offer.icon);
  dialog->SetTitle(namePeople + " sells", Colours::Teal);
  nameItemText->SetText(offer.itemName);
  // Hidden first, since only the food handler below shows it again; otherwise a tool would keep
  // the energy line of the last food.
  usingText->object().SetActive(false);
  Dig_DataController::DispatchByItemKind(&offer, {.food = [this](const Dig_FoodData_SO& food) {
    usingText->object().SetActive(true);
    usingText->Format("<icon=muscle> +{} energy", food.energy);
  }});
  // With 40 coins and a price of 50 this reads 40/50 in red; from 50 coins on it is green.
  const int money = ToInt(Money().m_totalMoney);
  priceSellText->Format("<icon=coin> {}/{}", money, offer.price);
  priceSellText->SetColour(money < offer.price ? Colours::Red : Colours::Green);
  tradeButton->Ask(offer.price, Dig_GameManager::Instance->uiGame->moneyController);
  Show();
}

void Dig_TradePopup::OnTradeClicked() {
  // Since traded starts as true, item isn't read before the first ShowOffer.
  if (traded || !Money().CanAfford(item->price)) return;
  Money().AddMoney(-item->price);
  AnalyticsLogger::LogEvent(GameConstants::TradeItemEventName(), NameOf(*item));
  Deliver(*item);
}

// He may look at something else by then.
void Dig_TradePopup::OnAdWatched(const Dig_ItemTool_SO& offer) {
  // If he paid for this very offer while the ad ran, he doesn't get it twice.
  if (traded && item == &offer) return;
  AnalyticsLogger::LogEvent(GameConstants::RewardedTradeItemEventName(), NameOf(offer));
  Deliver(offer);
}

void Dig_TradePopup::Deliver(const Dig_ItemTool_SO& offer) {
  // A late reward for another item leaves the offer on show unsold, so the popup stays open for
  // it.
  traded |= item == &offer;
  AudioManager::Play("purchase");
  g_dig->OnToolbarItemChanged.Raise(true, offer);
  Dig_DataController::DispatchByItemKind(&offer, {.food = [](const Dig_FoodData_SO&) {
    if (Dig_TutorController::Teaches(Dig_DataController::TradeFoodPrisoner))
      Dig_TutorController::Instance->AddProgress(1);
  }});
  if (isShow && traded) Hide();
}
