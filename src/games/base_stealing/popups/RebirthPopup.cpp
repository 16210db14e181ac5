/*
 * Shows what the next rebirth costs and gives, and carries it out. Next picks the entry from
 * s_rebirthCount; OfferNext writes its gifts and needs into the popup, and Refresh compares the
 * needs with the player's money and house. There are two ways to Rebirth: the green button, if
 * IsEligible agrees, or enough videos, which replace both money and creatures. Both end in
 * OfferNext, so the popup is ready for the following one. RebirthGoal uses FindMissing each frame
 * to mark a needed creature on the belt.
 */
#include "games/base_stealing/popups/RebirthPopup.h"

#include "core/AnalyticsTracker.h"
#include "core/UINotify.h"
#include "core/Utils_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/UIGamePlay.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/houses/BaseManager.h"
#include "games/base_stealing/popups/WatchAd.h"
#include "ui/GameUtils.h"
#include "ui/markers/GoalMarker.h"

namespace {

using Data = Pilferix_DataManager;

// Next asks for an entry one past the count, so the methods here test this before they call it.
bool IsLastDone() { return Data::s_rebirthCount >= Data::kMostRebirths; }

// One of the things that a rebirth gives.
Text& AddGift(const char* icon, Colour colour) {
  // Set by the lambda below, which has to run within Add, as the reference is returned right after
  // it.
  Text* text = nullptr;
  Add<Image>({.size = {270, 74}, .colour = colour, .box = {.round = 20}}, [&] {
    Add<Image>({.at = At::Left(12), .size = Vec2(50), .sprite = icon});
    text = &Add<Text>({.at = At::Fill(70, 8, 12, 8), .text = " ", .textSize = 28, .colour = Colours::White});
  });
  return *text;
}

}  // namespace

// --- A creature ---

void Rebirth_BrainrotItem::Build() {
  Rect::Of(*this).Hang({}, {200, 190});
  Add<Image>({.at = At::Fill(), .colour = Colours::Cloud, .box = {.round = 24}});
  itemImage = Add<Image>("Picture", {.at = {0, 20}, .size = Vec2(130)});
  nameItemText = Add<Text>("Name", {.at = At::AcrossBottom(8, 8), .text = " ", .textSize = 24, .colour = Colours::Ink});
  tick = Add<Image>("Tick", {.at = At::TopRight(8, 8), .size = Vec2(48), .sprite = "check"}).object();
}

void Rebirth_BrainrotItem::Init(int id) {
  const Pilferix::Brainrot& kind = Data::Instance->GetBrainrot(id);
  nameItemText->SetText(kind.brainrotName);
  itemImage->SetSprite(kind.brainrotIcon);
  SetOwned(false);
}

void Rebirth_BrainrotItem::SetOwned(bool owned) {
  itemImage->SetColour(owned ? Colours::White : Colours::Black);
  tick->SetActive(owned);
}

// --- The popup ---

void RebirthPopup::Build() {
  AddDialog({.title = "Rebirth", .colour = Colours::Purple, .gap = 18}, [this] {
    Add<Text>({.at = At::Across(),
               .text = "Give up your creatures and your money, and earn more from then on.",
               .textSize = 28,
               .colour = Colours::Slate,
               .wrap = true});
    moneyBarFiller = Add<ProgressBar>("Money", {.size = {560, 56}, .colour = Colours::Gold, .text = " "});
    Add<Row>({.gap = 18}, [this] {
      // Two cards, so a rebirth may require two creatures at most: Refresh uses the index in
      // brainRotRequired for m_items as well.
      for (int i = 0; i < 2; ++i) m_items.emplace_back(Add<Rebirth_BrainrotItem>("Needed"));
    });
    Add<Grid>({.gap = 12, .columns = 2}, [this] {
      baseItemText[0] = AddGift("coin", Colours::Amber);
      baseItemText[1] = AddGift("bill", Colours::Forest);
      baseItemText[2] = AddGift("lock", Colours::Blue);
      Text& slot = AddGift("plus", Colours::Purple);
      slot.SetText("New slot");
      // The parent of the text is the coloured tile, so switching it off hides icon and text
      // together.
      newSlotItem = slot.object().Parent();
      Text& floor = AddGift("home", Colours::Teal);
      floor.SetText("Upper floor");
      newFloorItem = floor.object().Parent();
    });
    Add<Row>({.gap = 18}, [this] {
      adsRebirth = Add<ButtonEffectLogic>(
          "Watch", {.size = {250, 100}, .text = "0/1", .icon = "film", .colour = Colours::Purple});
      buttonReborn = Add<ButtonEffectLogic>("Reborn", {.size = {290, 100}, .text = "Rebirth", .colour = Colours::Green});
    });
  });
}

void RebirthPopup::Wake() {
  BasePopup::Wake();
  buttonReborn->OnClick.Add(*this, &RebirthPopup::OnRebornClicked);
  adsRebirth->OnClick.Add(*this, [this] { WatchAd(*this, where::rw_brainrot_rebirth, &RebirthPopup::OnAdWatched); });
  Data::Instance->OnMoneyChanged.Add(*this, [this](int64_t, bool) {
    if (isShow) Refresh();
  });
  OfferNext();
}

// Entries count from 1: with no rebirth done yet, this is number 1.
const Pilferix::Rebirth& RebirthPopup::Next() const { return Data::Instance->GetRebirth(Data::s_rebirthCount + 1); }

void RebirthPopup::OfferNext() {
  // Comes before the early return, so that the button also disappears once the last rebirth is
  // done.
  if (UIGamePlay::Instance) UIGamePlay::Instance->SetRebirthButtonVisible(!IsLastDone());
  if (IsLastDone()) return;
  const Pilferix::Rebirth& next = Next();
  // The count of rebirths done is added to the bonus of the entry: after 2 of them, a bonus of 1.5
  // reads "Income +3.5".
  baseItemText[0]->Format("Income +{}", next.multiMoneyBonus + static_cast<float>(Data::s_rebirthCount));
  baseItemText[1]->Format("Start with ${}", GameUtils::FormatShortNumber(next.startMoney, true));
  baseItemText[2]->Format("Door +{} s", next.timeBaseLockBonus);
  // The floor is announced for the second rebirth alone, when exactly one is done.
  newFloorItem->SetActive(Data::s_rebirthCount == 1);
  newSlotItem->SetActive(next.unlockSlot > 1);
  for (std::size_t i = 0; i < m_items.size(); ++i) {
    const bool needed = i < next.brainRotRequired.size();
    m_items[i]->object().SetActive(needed);
    if (needed) m_items[i]->Init(next.brainRotRequired[i]);
  }
  // Videos count towards one rebirth and don't carry over to the next.
  m_adsWatched = 0;
  m_knowsNeeds = false;
  Refresh();
}

bool RebirthPopup::HasMoney() const { return !IsLastDone() && Data::GetMoney() > Next().moneyRequired; }

// Who carries loot has to run.
bool RebirthPopup::IsFree() {
  const auto& player = Pilferix::Player::Instance;
  return player && player->State() == PlayerState::NORMAL;
}

// Until he has opened the popup with enough money, the money alone is reason to look. After that
// he knows which creatures he needs, so only a rebirth that can happen counts.
bool RebirthPopup::IsWorthALook() const { return IsFree() && (m_knowsNeeds ? IsEligible() : HasMoney()); }

const BaseBrainrot* RebirthPopup::FindMissing() const {
  // Creatures are pointed out only when the money is there and the player is free to fetch them.
  if (!IsFree() || !HasMoney()) return nullptr;
  return BrainrotSpawnerManager::Instance->FindNearest([&needed = Next().brainRotRequired](const auto& creature) {
    const BaseManager& home = *Pilferix::Player::Instance->m_base;
    // A creature that the house already has or expects isn't missing.
    return std::ranges::find(needed, creature.id) != needed.end() && !home.HasBrainrot(creature.id) &&
           !home.Expects(creature.id);
  });
}

bool RebirthPopup::IsEligible() const {
  if (!HasMoney() || !Pilferix::Player::Instance) return false;
  const BaseManager& home = *Pilferix::Player::Instance->m_base;
  const auto isThere = [&home](int id) { return home.HasBrainrot(id); };
  // True for an empty list, so a rebirth that requires no creatures needs just the money.
  return std::ranges::all_of(Next().brainRotRequired, isThere);
}

void RebirthPopup::Refresh() {
  if (IsLastDone()) return;
  const Pilferix::Rebirth& next = Next();
  // As doubles, because a division of whole numbers would give 0 until the sum is reached: 250 of
  // 1000 has to fill a quarter of the bar.
  const auto money = static_cast<double>(Data::GetMoney()), needed = static_cast<double>(next.moneyRequired);
  moneyBarFiller->SetValue(static_cast<float>(money / needed));
  moneyBarFiller->Label().Format("${} / ${}", GameUtils::FormatShortNumber(money, true),
                                 GameUtils::FormatShortNumber(needed, true));
  // Without a player there is no house to ask, and the cards keep their marks.
  for (std::size_t i = 0; i < next.brainRotRequired.size() && Pilferix::Player::Instance; ++i)
    m_items[i]->SetOwned(Pilferix::Player::Instance->m_base->HasBrainrot(next.brainRotRequired[i]));
  const bool eligible = IsEligible();
  buttonReborn->SetColour(eligible ? Colours::Green : Colours::Grey);
  adsRebirth->object().SetActive(!eligible && Utils_UIController::on_off_reward_button());
  // Each rebirth takes one video more than the one before: "0/1" for the first, "0/3" for the
  // third.
  adsRebirth->Label()->Format("{}/{}", m_adsWatched, Data::s_rebirthCount + 1);
}

void RebirthPopup::Show() {
  BasePopup::Show();
  // Set anew each time: a look with too little money makes it false, so the popup is worth a look
  // again once the sum is reached.
  m_knowsNeeds = HasMoney();
  Refresh();
}

void RebirthPopup::Hide() {
  BasePopup::Hide();
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}

// Meanwhile he may have been robbed.
void RebirthPopup::OnRebornClicked() {
  // Brings the marks up to date first, so that a refusal agrees with what the popup shows.
  Refresh();
  if (IsEligible())
    Rebirth();
  else if (UINotify::Instance)
    UINotify::Instance->ShowNotify(GameConstants::TextNotEligibleForRebirth);
}

void RebirthPopup::OnAdWatched() {
  // The last rebirth may have been done with the button before this video ended.
  if (IsLastDone()) return;
  ++m_adsWatched;
  // With 2 rebirths done, the first two videos only move the label and the third one triggers the
  // rebirth. IsEligible isn't asked here.
  if (m_adsWatched > Data::s_rebirthCount)
    Rebirth();
  else
    Refresh();
}

void RebirthPopup::Rebirth() {
  Pilferix::Player::Instance->Rebirth();
  // Reads s_rebirthCount, so it has to come after the player's own rebirth.
  OfferNext();
  if (isShow) Hide();
}

// --- On the belt ---

void RebirthGoal::Wake() {
  m_marker = AddObject("Missing");
  MarkGoal(*m_marker, {.icon = "rebirth", .colour = Colours::Purple});
}

// Needs m_rebirth to be set before the first frame.
void RebirthGoal::Frame() {
  constexpr float kOverLabels = 3, kOverButton = 3.6f;
  const BaseBrainrot* missing = m_rebirth->FindMissing();
  m_marker->SetActive(missing);
  if (!missing) return;
  // FindMissing gives a creature only while there is a player, so Instance needs no check here.
  // The creature nearest to him gets its marker at 3.6 instead of 3, to clear the button.
  const bool hasButton = Pilferix::Player::Instance->NearestBrainrot() == missing;
  m_marker->transform().SetPosition(missing->Position() + kUp * (hasButton ? kOverButton : kOverLabels));
}
