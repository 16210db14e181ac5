/*
 * Leads the player through walking, looking and swapping, and then draws a line to whatever the
 * chosen task needs. Frame runs FirstSteps while firstTutorial is set, and Guide otherwise. GoOnTo
 * moves between the first steps and ends them by refreshing the list; as long as
 * m_checklistDisabled is set, GoToStep does nothing. Guide follows m_target if there is one, else
 * m_brainrot, and m_idle does the timing in both halves.
 */
#include "games/base_stealing/BrainrotTutorialManager.h"

#include "characters/bots/PlinthBrain.h"
#include "characters/player/PlinthDragLookInput.h"
#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"
#include "core/home/HomeUIController.h"
#include "engine/input/Input.h"
#include "engine/interface/Canvas.h"
#include "engine/time/Time.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/UIGamePlay.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/popups/InventoryPopup.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {
constexpr int kToWalk = 0, kToLook = 1, kToSwap = 2, kDone = 3;
}  // namespace

void BrainrotTutorialManager::Wake() {
  Instance = *this;
  firstTutorial = false;  // whoever left in the middle of it gets the list
  // Both are static and would otherwise keep their values from the scene before.
  tutorialStep = 0;
}

void BrainrotTutorialManager::Begin() {
  // A drag counts only in its own step; while walking is still asked for, it is ignored.
  FindInScene<PlinthDragLookInput>()->OnDragEnded.Add(*this, [this] {
    if (firstTutorial && tutorialStep == kToLook) GoOnTo(kToSwap);
  });
}

// --- First steps ---

void BrainrotTutorialManager::StartFirstTutorial() {
  firstTutorial = true;
  GoOnTo(kToWalk);
}

void BrainrotTutorialManager::GoOnTo(int step) {
  // tutorialStep still holds the step being left: going from 0 to 1 completes "move", and further
  // down starts "rotate". Starting at 0 completes nothing.
  if (step > kToWalk) AnalyticsTracker::LogCompleteTutorial(tutorials.at(static_cast<std::size_t>(tutorialStep)));
  tutorialStep = step;
  m_idle = 0;
  _uiTutorial->ShowStep(step < kDone ? step : -1);
  TutorialHandPointer::HideAll();
  if (step < kDone) return AnalyticsTracker::LogStartTutorial(tutorials.at(static_cast<std::size_t>(step)));
  firstTutorial = false;
  RefreshChecklist();
}

// By what the player does, not by where he touches: he may as well play with keys.
void BrainrotTutorialManager::FirstSteps() {
  if (tutorialStep == kToWalk) {
    if (Length(Pilferix::Player::Instance->Get<PlinthBrain>().m_inputHolder->Move) > 0.1f) GoOnTo(kToLook);
  } else if (tutorialStep == kToLook) {
    constexpr float kLongest = 8;  // seconds: not everybody ever drags, and arrows only come afterwards
    const Vec2 screen = Canvas::ScreenSize();
    TutorialHandPointer::ShowDrag(screen * Vec2(0.3f, 0.62f), screen * Vec2(0.7f, 0.62f));
    if ((m_idle += Time::Delta()) > kLongest) GoOnTo(kToSwap);
  } else {
    // The hand points at the bag's button until the bag is open, then at its first item. An empty
    // bag has nothing to swap, so the step ends.
    const InventoryPopup& bag = *Pilferix_UIController::Instance->inventoryPopup;
    if (const InventoryWeaponItem* first = bag.First())
      TutorialHandPointer::AttachPointGesture(bag.isShow ? first->transform()
                                                         : UIGamePlay::Instance->buttonInventory->transform());
    else
      GoOnTo(kDone);
  }
}

void BrainrotTutorialManager::Check_TutorialSwap() {
  if (!firstTutorial || tutorialStep != kToSwap) return;
  Pilferix_UIController::Instance->inventoryPopup->Hide();  // it would cover what comes next
  GoOnTo(kDone);
}

// --- The list ---

void BrainrotTutorialManager::RefreshChecklist() {
  if (!_uiTutorial) return;
  m_checklistDisabled = false;
  if (!_uiTutorial->InitChecklist()) return;
  m_checklistDisabled = true;
  _uiTutorial->object().Destroy();
  // Hidden before Enable(false), because Guide will no longer run to do it.
  ShowLineTo(nullptr);
  Enable(false);
  const bool offersLuck =
      Pilferix_UIController::Instance->serverLuckyPopup && Utils_UIController::on_off_reward_button();
  if (UIGamePlay::Instance && offersLuck) UIGamePlay::Instance->serverLuckyButton->object().SetActive(true);
}

void BrainrotTutorialManager::CompleteTutorial(int task) {
  if (!_uiTutorial) return;
  if (firstTutorial) GoOnTo(kDone);  // he knows his way
  _uiTutorial->CompleteItem(task);
}

void BrainrotTutorialManager::GoToStep(int task) {
  if (m_checklistDisabled) return;
  m_target = nullptr;
  m_pin = nullptr;
  m_brainrot = nullptr;
  StartTask(task);
}

void BrainrotTutorialManager::StartTask(int task) {
  if (task == kCollect) return StartCollectStep();
  constexpr std::size_t kFirstTask = 3;
  // The first three names belong to the first steps: kBuy gives 3 + 0, "buy", and kLock 3 + 1,
  // "lock".
  AnalyticsTracker::LogStartTutorial(tutorials.at(kFirstTask + static_cast<std::size_t>(task)));
  m_paused = false;
  if (task == kBuy) {
    m_brainrot = BrainrotSpawnerManager::Instance->NearestAffordable();
  } else {
    m_target = Pilferix::Player::Instance->m_base->m_computer;
    m_pin = indicatorLockDoor;
  }
}

void BrainrotTutorialManager::StartCollectStep() {
  const Transform* plate = Pilferix::Player::Instance->m_base->FirstFilledSlotPlate();
  // There are three cases: a filled slot gets the line and the pin, a creature still on its way
  // only pauses, and with none at all the player is notified and led to one he can afford.
  m_paused = !plate && HasCreature();  // which is on its way, and starts this anew
  if (!plate) {
    ShowLineTo(nullptr);
    if (m_paused) return;
    HomeUIController::ShowNotify(GameConstants::TextNeedMonsterInBase);
    m_brainrot = BrainrotSpawnerManager::Instance->NearestAffordable();
    return;
  }
  AnalyticsTracker::LogStartTutorial(tutorials.back());
  m_target = *plate;
  m_pin = indicatorCollectCash;
}

bool BrainrotTutorialManager::HasCreature() const {
  return !std::ranges::all_of(Pilferix::Player::Instance->m_base->GetSlots(), &BaseSlot::IsFree);
}

void BrainrotTutorialManager::PauseGuidance() {
  // Asked again during a pause, it changes nothing. While the lock task is open, GoToStep lifts
  // the pause at once and leads to the computer; otherwise m_target stays, and its line returns
  // after the rest.
  if (std::exchange(m_paused, true)) return;
  m_brainrot = nullptr;
  ShowLineTo(nullptr);
  if (!IsTutorialDone(kLock)) GoToStep(kLock);
}

// --- The line ---

void BrainrotTutorialManager::Frame() { firstTutorial ? FirstSteps() : Guide(); }

void BrainrotTutorialManager::Guide() {
  constexpr float kSearches = 5, kRests = 10;  // seconds
  m_idle += Time::Delta();
  if (m_paused) {
    // Touching starts the rest anew. It ends at 10 seconds, which is already past the 5 of the
    // search, so without a target the next frame may look for a creature at once.
    if (Input::Primary().held) m_idle = 0;
    if (m_idle >= kRests) m_paused = false;
    return;
  }
  if (m_pin == indicatorCollectCash && m_target.Get() != Pilferix::Player::Instance->m_base->FirstFilledSlotPlate())
    return GoToStep(kCollect);  // that creature has been sold, or stolen
  if (m_target) {
    m_idle = 0;
    return ShowLineTo(m_target.Get());
  }
  // Off the conveyor the creature is let go. m_idle was held at 0 until then, so the next search
  // comes 5 seconds later.
  if (m_brainrot && !m_brainrot->IsInState(Brainrot_State::MovingInConveyor)) m_brainrot = nullptr;
  if (m_brainrot) m_idle = 0;
  ShowLineTo(m_brainrot ? &m_brainrot->transform() : nullptr);
  if (m_brainrot || m_idle < kSearches || (IsTutorialDone(kBuy) && HasCreature())) return;
  m_idle = 0;
  m_brainrot = BrainrotSpawnerManager::Instance->NearestAffordable();
}

void BrainrotTutorialManager::ShowLineTo(const Transform* target) {
  // GoToStep clears m_pin, so a line to a creature shows neither pin.
  for (const auto& pin : {indicatorLockDoor, indicatorCollectCash}) pin->object().SetActive(target && pin == m_pin);
  tutorialLine->object().SetActive(target);
  if (!target) return;
  const Transform& player = Pilferix::Player::Instance->transform();
  // The line ends at the next corner of the way, not at the goal, so the corner is worked out anew
  // as the player walks.
  m_next->SetPosition(m_way.Next(player.Position(), target->Position()));
  tutorialLine->SetEnds(player, *m_next);
}
