/*
 * Builds the playing screen, runs the clock of the day and keeps the buttons in step with what he
 * holds, faces and learns. Build makes the parts that Init then wires to events, so it has to come
 * first. Focus events set m_target and m_hasShovel, a timer sets m_reaches, and PointHand reads
 * these to choose where the lesson's hand points; whatever changes one of them calls it again. The
 * clock goes its own way: Tick counts a part down, and EnterPart starts the next and raises its
 * event.
 */
#include "games/prison_dig/screen/Dig_UIGame.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/home/HomeUIController.h"
#include "core/saves/GamePrefs.h"
#include "engine/scenes/Scene.h"
#include "gameplay/lessons/QuestManager.h"
#include "games/prison_dig/Dig_BaseInteract.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Player.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/inmates/Dig_StateMachineInitializer.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "ui/buttons/TappedByKey.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/popups/NoticePlate.h"

using Data = Dig_DataController;

namespace {

const Asset<SO_QuestDatabase> kQuests("prison_dig_quests");
// Indexed by the part of the day, so the order has to match that of the parts in
// Dig_DataController.
constexpr std::array kPartFormats{"Morning {0}:{1:02}", "Lunch {0}:{1:02}", "Afternoon {0}:{1:02}",
                                  "Stay in your cell! {0}:{1:02}"};
// Below 0.3 the bar is red, below 0.6 yellow, and from there on green: 45 of 100 gives yellow.
constexpr float kLow = 0.3f, kGood = 0.6f;  // shares of his energy

}  // namespace

// --- The top, and the day ---

void Dig_UITop::Build() {
  Rect::Of(*this).Hang(At::Fill(), {});
  timeOrTutorText = Add<NoticePlate>("Time", {.at = At::Top(124)}).Label();
  timeDate = Add<NoticePlate>("Date", {.at = At::TopLeft(28, 152), .textSize = 28}).Label();
}

void Dig_UITop::StartClock() {
  ShowDate();
  m_clock.Stop();
  // He goes on in the saved part, but with its full time, as EnterPart takes the seconds from the
  // table. Passing false keeps a resumed morning from counting as a new day.
  if (Data::IsTutorialDone()) {
    partIndex = Data::DayPart();
    return EnterPart(false);
  }
  // Removed before it is added, so that starting the clock twice during the lessons leaves one
  // handler.
  g_dig->OnTutorialCompleted.Remove(*this);
  g_dig->OnTutorialCompleted.Add(*this, [this] {
    g_dig->OnTutorialCompleted.Remove(*this);
    StartClock();
  });
  // While he learns no timer is started; the others still need the event to begin their morning.
  g_dig->OnMorning.Raise();
}

void Dig_UITop::EnterPart(bool advance) {
  // Only a morning reached by Tick begins a new day. The day is raised before the log and the
  // events below, so that they already see the new number.
  if (advance && partIndex == Data::Morning) {
    Data::SetDay(Data::Day() + 1);
    ShowDate();
  }
  secondsLeft = Data::PartTimeInDay[static_cast<std::size_t>(partIndex)];
  ShowTime();
  m_clock = Every(1, &Dig_UITop::Tick);
  // Logs an event at most once for each day, as the last day logged is kept in the prefs. If that
  // is 3, resuming day 3 logs nothing, and day 4 logs again.
  const auto log = [](int lastLogged, void (*setLogged)(const int&), const std::string& event) {
    if (lastLogged >= Data::Day()) return;
    setLogged(Data::Day());
    AnalyticsLogger::LogEvent(event, {{GameConstants::ParamDateIndex, std::to_string(Data::Day())}});
  };
  switch (partIndex) {
    case Data::Morning:
      log(GamePrefs::GetDigLastDayStartLogged(), GamePrefs::SetDigLastDayStartLogged,
          GameConstants::StartDayEventName());
      return g_dig->OnMorning.Raise();
    case Data::Lunch: return g_dig->OnLunch.Raise();
    case Data::Afternoon: return g_dig->OnAfternoon.Raise();
    default:
      log(GamePrefs::GetDigLastDayEndLogged(), GamePrefs::SetDigLastDayEndLogged, GameConstants::StartNightEventName());
      return g_dig->OnNight.Raise();
  }
}

void Dig_UITop::Tick() {
  --secondsLeft;
  if (secondsLeft > 0) return ShowTime();
  // EnterPart starts a new timer, so the old one is stopped first.
  m_clock.Stop();
  // Wraps round after the last part: with four parts, 3 becomes (3 + 1) % 4 = 0, the morning.
  partIndex = (partIndex + 1) % static_cast<int>(Data::PartTimeInDay.size());
  Data::SetDayPart(partIndex);
  EnterPart(true);
}

void Dig_UITop::ShowTime() {
  // 125 seconds give 2 and 5, shown as 2:05.
  timeOrTutorText->Format(kPartFormats[static_cast<std::size_t>(partIndex)], secondsLeft / 60, secondsLeft % 60);
}

// Days are counted from 0, but shown from 1.
void Dig_UITop::ShowDate() { timeDate->Format("Day {}", Data::Day() + 1); }

// --- The bar beside the screen ---

void Dig_ProgressBar::Build() {
  constexpr float kHeight = 300, kAside = 32;
  const At place = At::Left(24, 60);
  With<Image>().Build(
      {.at = place, .size = {14, kHeight}, .colour = Colours::Ink.WithAlpha(0.6f), .box = {.round = 7}});
  const auto face = [](const char* name, float size, Colour colour) {
    return Ref(Add<Image>(
        name, {.at = At::Bottom(0, kAside), .size = Vec2(size), .colour = colour, .box = {.round = size / 2}},
        [size] { Add<Image>("Face", {.size = Vec2(size - 8)}); }));
  };
  auto& icons = With<RaceIconBar>();
  icons.m_iconParent = Rect::Of(*this);
  icons.m_playerIcon = face("Player", 54, Colours::White);
  // Stands after the player's icon, so that only the cellmate's face is made while it is in force.
  const AsTemplate kept;
  icons.m_iconTemplate = face("Cellmate", 40, Colours::Slate);
}

// Below 1 the rope is on offer, and at 1 it goes away. This may come often, so SetRopeButton
// ignores a call that changes nothing.
void Dig_ProgressBar::UpdateProgress(float progress) { m_screen->SetRopeButton(progress < 1); }

// --- The screen ---

void Dig_UIGame::Build() {
  constexpr float kBig = 168, kSmall = 108;
  const auto round = [](const char* name, At at, float size, Sprite icon, Colour colour) -> ButtonEffectLogic& {
    auto& button = Add<ButtonEffectLogic>(name, {.at = at, .size = Vec2(size), .icon = icon, .colour = colour});
    button.Face()->SetBox({.round = size / 2, .depth = 12, .rim = 6, .rimColour = Colours::White.WithAlpha(0.85f)});
    return button;
  };
  Rect::Of(*this).Hang(At::Fill(), {});
  rectQuest = Add<Rect>("Quest", {.at = At::Top(92)});
  rectQuest->transform().SetLocalScale(0.78f);
  uiTop = Add<Dig_UITop>("Top");
  m_depth = Add<Dig_ProgressBar>("Depth");
  // UpdateProgress reaches the rope button through this, so it is set as soon as the bar exists.
  m_depth->m_screen = *this;
  uiToolbar = Add<Dig_UiToolbar>("Toolbar");
  Add<Image>("Aim",
             {.size = Vec2(14), .colour = Colours::White, .box = {.round = 7, .rim = 3, .rimColour = Colours::Ink}});

  fillEnergy = Add<ProgressBar>("Energy", {.at = At::BottomLeft(20, 394), .size = {240, 40}});

  buttonInteract = round("Use", At::BottomRight(44, 376), kBig, "hand", Colours::Green);
  iconInteract = Ref(*buttonInteract->Icon());
  buttonInteract->hasSound = false;
  // ShowReach fades the whole button, marks included, through this group.
  buttonInteract->With<Group>();
  for (const Key key : {Key::E, Key::F}) buttonInteract->With<TappedByKey>().m_key = key;
  {
    // Until this scope ends, what is added becomes part of the button, so the marks are hidden
    // along with it.
    const Inside inside(*buttonInteract);
    iconAds = Add<Image>("Ad", {.at = At::TopRight(-4, -4), .size = Vec2(56), .sprite = "film"}).object();
    iconItemNeedInteract =
        Add<Image>("Key", {.at = At::TopRight(-4, -4), .size = Vec2(56), .sprite = "model/shared/key"}).object();
    currencyNeedInteractText = Add<Text>("Price", {.at = At::Bottom(-10), .textSize = 34, .colour = Colours::Gold});
  }
  buttonCrouch = round("Crouch", At::BottomRight(226, 206), kSmall, "crouch", Colours::Slate);
  buttonRope = round("Rope", At::BottomRight(226, 328), kSmall, "rope", Colours::Amber);
}

void Dig_UIGame::Init() {
  uiToolbar->Init();
  // Acts when the finger goes down, not at the completed click as the two buttons below do.
  buttonInteract->onDown.Add(*this, [] { Dig_Player::Instance->PressInteract(); });
  constexpr float kLooksEvery = 0.1f;
  // What lies ahead of the shovel changes with each step and turn without a focus event, so it is
  // looked up ten times a second.
  Every(kLooksEvery, &Dig_UIGame::ShowReach);
  buttonCrouch->OnClick.Add(*this, &Dig_UIGame::ToggleCrouch);
  buttonRope->OnClick.Add(*this, &Dig_UIGame::RopeRescue);
  g_dig->OnFocusChanged.Add(*this, &Dig_UIGame::UpdateInteractButton);
  g_dig->OnEnergyChanged.Add(*this, &Dig_UIGame::UpdateEnergy);
  g_dig->OnCrouchLockEnter.Add(*this, [this] { crouchLocked = true; });
  g_dig->OnCrouchLockExit.Add(*this, [this] { crouchLocked = false; });
  // The quests take the place at the top only after the lessons, when the pointing hand has gone.
  g_dig->OnTutorialCompleted.Add(*this, [this] {
    TutorialHandPointer::HideAll();
    QuestManager::Instance->LoadQuestDatabase(rectQuest.Get(), kQuests, Align::Right);
  });
}

// Whatever he faces goes before what he holds: with a target the button shows the hand, and the
// held item isn't asked. Without one, a shovel or food gives its own icon; if the icon stays
// empty, the button is hidden.
void Dig_UIGame::UpdateInteractButton(const Dig_ItemTool_SO* held, const Dig_BaseInteract* target) {
  m_target = target;
  ShowPriceMark(target);
  rectQuest->object().SetActive(!target);  // whoever talks to him needs the room
  Sprite icon = target ? "hand" : Sprite();
  // Cleared each time, so that turning to a target or putting the shovel away also ends the fading
  // in ShowReach.
  m_hasShovel = false;
  Data::DispatchByItemKind(target ? nullptr : held,
                           {.shovel =
                                [&](const auto&) {
                                  icon = Data::Data().shovelDataManager.iconInteract;
                                  m_hasShovel = true;
                                },
                            .food = [&](const auto&) { icon = Data::Data().foodDataManager.iconInteract; }});
  const bool forAd = target && target->buyType == Kestrin_BuyType::Ads;
  // A target paid by ad is also left without a button while reward buttons are switched off.
  buttonInteract->object().SetActive(icon && (!forAd || Utils_UIController::on_off_reward_button()));
  if (icon) iconInteract->SetSprite(icon);
  PointHand();
}

void Dig_UIGame::ShowPriceMark(const Dig_BaseInteract* target) {
  // No target counts as no price, which hides all three marks; otherwise at most one of them
  // shows.
  const Kestrin_BuyType type = target ? target->buyType : Kestrin_BuyType::None;
  iconAds->SetActive(type == Kestrin_BuyType::Ads);
  iconItemNeedInteract->SetActive(type == Kestrin_BuyType::Item);
  currencyNeedInteractText->object().SetActive(type == Kestrin_BuyType::Currency);
  if (type == Kestrin_BuyType::Currency) currencyNeedInteractText->Format("<icon=coin> {}", target->price);
}

void Dig_UIGame::UpdateEnergy(int energy, int most) {
  // Needs most to be above zero. The cast comes before the division, as whole numbers would give 0
  // for 45 of 100.
  const float share = static_cast<float>(energy) / static_cast<float>(most);
  fillEnergy->SetValue(share);
  fillEnergy->Bar().SetColour(share < kLow ? Colours::Red : share < kGood ? Colours::Yellow : Colours::Green);
  fillEnergy->Label().Format("<icon=muscle> {}", energy);
  PointHand();
}

void Dig_UIGame::ToggleCrouch() {
  // The lock stops only the button; Crouch itself doesn't ask, so other code can still change his
  // stance.
  if (crouchLocked) return HomeUIController::ShowNotify("Too low to stand up here!");
  Crouch(!crouched);
}

void Dig_UIGame::Crouch(bool crouches) {
  crouched = crouches;
  Dig_Player::Instance->SetCrouch(crouched);
  buttonCrouch->Icon()->SetSprite(crouched ? "stand" : "crouch");
}

void Dig_UIGame::SetRopeButton(bool shown) {
  // Without this check each report of progress would move the hand anew.
  if (buttonRope->object().ActiveSelf() == shown) return;
  buttonRope->object().SetActive(shown);
  PointHand();
}

void Dig_UIGame::RopeRescue() {
  if (Dig_Player::Instance->IsDead()) return;
  Dig_StateMachineInitializer::ReturnToCell();
  // Hidden at once, without waiting for the next report of progress.
  SetRopeButton(false);
  Dig_TutorController::ShowWay();
}

// Down there he neither sees the arrows nor gets out by himself.
void Dig_UIGame::PointHand() {
  // The first case that fits wins: the rope, if he has to go elsewhere than to the earth; then the
  // tool he needs but doesn't hold, unless he faces something; then the use button, if pressing it
  // helps now. Otherwise the hand is hidden.
  const auto& lessons = Dig_TutorController::Instance;
  if (!lessons || !lessons->Runs()) return;
  const bool digs = Dig_TutorController::LeadsToEarth();
  const Dig_UIItemTool* tool = digs ? uiToolbar->FindNeeded() : nullptr;
  if (!digs && buttonRope->object().ActiveSelf())
    TutorialHandPointer::AttachPointGesture(buttonRope->transform());
  else if (!m_target && tool && &tool->Tool() != Dig_Player::Instance->HeldItem())
    TutorialHandPointer::AttachPointGesture(tool->transform());
  else if (m_target ? m_target->HelpsLearner() : digs && m_reaches)
    TutorialHandPointer::AttachPointGesture(buttonInteract->transform());
  else
    TutorialHandPointer::HidePointGesture();  // the arrows lead on
}

// Who still learns only has to tap: his view turns there.
void Dig_UIGame::ShowReach() {
  constexpr float kPale = 0.45f;
  const auto& digging = *Dig_DigController::Instance;
  const bool reaches =
      !m_hasShovel || digging.IsEarthAhead() || (Dig_TutorController::LeadsToEarth() && digging.HasWorkHere());
  buttonInteract->Get<Group>().SetAlpha(reaches || m_target ? 1 : kPale);
  // Stores the new value and compares the old one, so that the hand is set anew only when the
  // answer changes, not at each look.
  if (std::exchange(m_reaches, reaches) != reaches) PointHand();
}
