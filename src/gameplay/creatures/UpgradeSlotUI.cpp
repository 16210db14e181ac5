/*
 * Offers one more slot for money or for a watched advertisement. Both ways check that a slot is
 * left and then meet in Upgrade, which unlocks it, closes the dialog, logs the event and tells the
 * listeners. The number of open slots is not kept here but read from PlinthBrainrot_DataController
 * each time. Build has to run before Init, which hooks up the buttons made there.
 */
#include "gameplay/creatures/UpgradeSlotUI.h"

#include "core/AnalyticsLogger.h"
#include "core/ParticleManager.h"
#include "core/Vibration.h"
#include "core/ads/RewardButtonGate.h"
#include "core/ads/ShowRewardedFor.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "ui/money/ShortNumber.h"

namespace {
// The price grows from this count on: with 10 open slots the next costs 30000, with 11 about
// 50100, with 12 about 83667.
constexpr int kFirstSlots = 10;
constexpr float kFirstPrice = 30000, kDearer = 1.67f;
}  // namespace

void UpgradeSlotUI::Build() {
  AddDialog({.title = "Your base", .colour = Colours::Blue}, [this] {
    m_info = Add<Column>("Offer", {.gap = 22}, [this] {
               Add<Image>({.size = Vec2(130), .sprite = "home"});
               Add<Row>({.gap = 22}, [this] {
                 m_beforeSlot = Add<Text>("Now", {.text = "10", .textSize = 64});
                 Add<Text>({.text = ">", .textSize = 48, .colour = Colours::Slate});
                 m_afterSlot = Add<Text>("Then", {.text = "11", .textSize = 64, .colour = Colours::Lime});
               });
               Add<Text>({.text = "One more place for a creature.", .colour = Colours::Slate});
               Add<Row>({.gap = 20}, [this] {
                 m_purchaseSlot = Add<PriceButton>("Buy", {.size = {270, 104}});
                 m_adPurchaseSlot = Add<ButtonEffectLogic>(
                     "Watch", {.size = {200, 104}, .text = "Free", .icon = "film", .colour = Colours::Purple});
               });
             }).object();
    m_slotFull = Add<Text>("Full", {.text = "All slots are yours!", .textSize = 44, .colour = Colours::Lime}).object();
  });
  m_adPurchaseSlot->With<RewardButtonGate>();
}

double UpgradeSlotUI::PriceAt(int slots) {
  return static_cast<double>(ToInt64(std::pow(kDearer, static_cast<float>(slots - kFirstSlots)) * kFirstPrice));
}

// Asks for >= and not ==, so that a count beyond the base's list also means full, and no slot past
// its end is offered.
bool UpgradeSlotUI::IsFull() {
  const auto& slots = PlinthBrainrot_DataController::Instance->m_playerBase->m_owningSlots;
  return PlinthBrainrot_DataController::SlotCount >= static_cast<int>(slots.size());
}

void UpgradeSlotUI::Init() {
  dialog->ShowPurse(m_moneyController);
  m_purchaseSlot->OnClick.Add(*this, &UpgradeSlotUI::BuyWithMoney);
  m_adPurchaseSlot->OnClick.Add(*this, &UpgradeSlotUI::BuyWithAd);
}

void UpgradeSlotUI::Show() {
  Refresh();
  MRecPopup::Show();
}

// Has to run before each showing, since the count may have changed while the dialog was closed.
// With 12 slots open it shows 12 > 13 and the price for 12.
void UpgradeSlotUI::Refresh() {
  const int slots = PlinthBrainrot_DataController::SlotCount;
  m_slotFull->SetActive(IsFull());
  m_info->SetActive(!IsFull());
  m_beforeSlot->Format("{}", slots);
  m_afterSlot->Format("{}", slots + 1);
  m_purchaseSlot->Ask(PriceAt(slots), m_moneyController);
}

// The order matters: && stops at a full base before TrySpend is reached, so no money goes for a
// slot that does not exist.
void UpgradeSlotUI::BuyWithMoney() {
  if (!IsFull() && m_moneyController->TrySpend(PriceAt(PlinthBrainrot_DataController::SlotCount))) Upgrade(false);
}

void UpgradeSlotUI::BuyWithAd() {
  if (!IsFull()) ShowRewardedFor(*this, where::rw_upgrade_base, &UpgradeSlotUI::BuyRewarded);
}

// The last one may have been bought in the meantime.
void UpgradeSlotUI::BuyRewarded() {
  if (!IsFull()) Upgrade(true);
}

// Expects that the caller has checked IsFull and that the slot is paid for. The dialog is hidden
// only if it still shows, and the count for the log is read after the unlocking. Listeners come
// last, when all of this is done.
void UpgradeSlotUI::Upgrade(bool isAds) {
  ParticleManager::PlayConfetti();
  Vibration::Vibrate(50);
  PlinthBrainrot_DataController::Instance->UnlockNextSlot();
  if (isShow) Hide();
  AnalyticsLogger::LogEvent(
      isAds ? GameConstants::RewardedUpgradeBaseEventName() : GameConstants::UpgradeBaseWithCoinEventName(),
      {{GameConstants::ParamBaseLevel, std::to_string(PlinthBrainrot_DataController::SlotCount)}});
  OnUpgraded.Raise();
}
