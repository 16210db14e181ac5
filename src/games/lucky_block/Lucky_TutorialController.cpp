/*
 * Runs the tutorial by comparing the present step with the state of the game. While it runs, Frame
 * steps back if something needed was lost, adds progress if IsStepDone finds the goal met, and
 * moves the marker and the pointing hand; broken blocks and earned money come in through events
 * instead. Lucky_Direction turns the step into a target, which marker and hand both use. Money
 * earned before a step back waits in m_earned until the money step is shown again.
 */
#include "games/lucky_block/Lucky_TutorialController.h"

#include "core/ParticleManager.h"
#include "core/saves/GamePrefs.h"
#include "engine/time/Time.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Carrying.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_Pickaxe.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

using Lucky = Lucky_DataController;

namespace {
constexpr float kMarkerAbove = 2.6f;

bool IsPickaxe(const GearBase* gear) { return gear && gear->Find<Lucky_Pickaxe>(); }
}  // namespace

// --- The line on the ground ---

void Lucky_Direction::Init() {
  Kestrin_Direction::Init();
  m_flat = true;
}

void Lucky_Direction::ResolveTarget() {
  if (!IsTutorialActive()) return;
  const Vec3 here = player->Position();
  const Transform* target = nullptr;
  switch (Lucky::TutorialStep()) {
    case Lucky::GoShop:
    case Lucky::BuyPickaxe:
    case Lucky::ClickPickaxe: target = m_shop.Get(); break;
    case Lucky::GoBlock:
      if (const Lucky_Block* block = m_blocks->NearestBlock(here)) target = &block->transform();
      break;
    case Lucky::GetBrainrot:
      if (const auto* creature = Lucky_BrainrotController::Here().NearestToTake(here)) target = &creature->transform();
      break;
    case Lucky::GoBrainrotToHome: target = m_door.Get(); break;
    case Lucky::PlaceBrainrot:
      if (const Brainrot_BaseSlot* slot = m_base->FirstEmptySlot()) target = slot->Plate.Get();
      break;
    case Lucky::GetMoney:
      if (!m_base->m_activeSlots.empty()) target = m_base->m_activeSlots.front()->Plate.Get();
      break;
    default: break;
  }
  // What the step looks for may not exist just now, such as a creature to take or an empty slot;
  // the door is the goal then.
  m_target = const_cast<Transform*>(target ? target : m_door.Get());
}

// --- The steps ---

void Lucky_TutorialController::Wake() {
  g_lucky->OnBlockBroken.Add(*this, [this](bool byPlayer, Lucky_Block&) {
    if (byPlayer && m_step == Lucky::GoBlock) AddProgress(1);
  });
  m_money->UpdateSaveMoney.Add(*this, [this](const MoneyController& money) {
    // The exchange stores the new total whatever the step, so GetMoney counts only what comes in
    // during it. From 100 to 130 gives 30, and on to 80 gives -50, clamped to 0; the upper bound
    // keeps the result within an int.
    const double earned = money.m_totalMoney - std::exchange(m_lastMoney, money.m_totalMoney);
    if (m_step == Lucky::GetMoney) AddProgress(static_cast<int>(std::clamp(earned, 0.0, 1e6)));
  });
  m_panel->SetActive(false);
  m_marker->SetActive(false);
}

// What he carried is gone.
int Lucky_TutorialController::ResumeAt(int saved) const {
  return saved == Lucky::GetBrainrot || saved == Lucky::GoBrainrotToHome ? Lucky::GoBlock : saved;
}

void Lucky_TutorialController::StartLessons() {
  // Taken before the start, so that money he already has isn't counted as earned.
  m_lastMoney = m_money->m_totalMoney;
  InitDirection();
  StartTutorial();
}

void Lucky_TutorialController::ShowCurrentStep() {
  Kestrin_TutorialController::ShowCurrentStep();
  // Gives back what GoBackIfLost put aside, and empties it in the same move so that it counts
  // once.
  if (m_step == Lucky::GetMoney) AddProgress(std::exchange(m_earned, 0));
}

void Lucky_TutorialController::OnTutorialStarted() {
  m_panel->SetActive(true);
  m_marker->SetActive(true);
  g_lucky->OnTutorialStarted.Raise();
}

void Lucky_TutorialController::OnTutorialCompleted() {
  m_panel->SetActive(false);
  m_marker->SetActive(false);
  g_lucky->OnTutorialCompleted.Raise();
}

void Lucky_TutorialController::FinishTutorial() {
  TutorialHandPointer::HideAll();
  Kestrin_TutorialController::FinishTutorial();
  ParticleManager::PlayConfetti();
}

float Lucky_TutorialController::PauseAfter(int step) const {
  return step == Lucky::GoBlock ? 2.8f : Kestrin_TutorialController::PauseAfter(step);  // he sees what comes out of it
}

int Lucky_TutorialController::StoredProgress() const { return GamePrefs::GetLuckyTutorialProgress(); }
void Lucky_TutorialController::StoreProgress(int progress) const { GamePrefs::SetLuckyTutorialProgress(progress); }

bool Lucky_TutorialController::IsStepDone() const {
  const auto& player = *Lucky_PlayerInteractUser::Instance;
  const auto* better = Lucky_PickaxeDataController::GetPickaxe(1);
  // Any pickaxe above 0 in use will do, or number 1 unlocked though not in use. GetPickaxe's
  // result is tested for null first.
  const bool hasBetterOne = Lucky::EquippedPickaxe() > 0 || (better && better->unlocked);
  const bool hasCreature =
      !m_base->m_activeSlots.empty() || !player.Get<BrainrotCarrier>().m_currentHoldingBrainrots.empty();
  switch (m_step) {
    case Lucky::GoShop: return m_shop->isShow || hasBetterOne;
    case Lucky::BuyPickaxe: return hasBetterOne;
    case Lucky::ClickPickaxe: return HoldsPickaxe();
    case Lucky::GoBlock:
    case Lucky::GetBrainrot: return player.IsHolding() || hasCreature;
    // IsHolding is not enough here, unlike in the two steps above: the creature has to be in the
    // carrier's list or in a slot at home.
    case Lucky::GoBrainrotToHome: return hasCreature;
    case Lucky::PlaceBrainrot: return !m_base->m_activeSlots.empty();
    // GetMoney lands here, so this check never completes it; its progress comes from the money
    // handler and from m_earned.
    default: return false;
  }
}

bool Lucky_TutorialController::HoldsPickaxe() const {
  return IsPickaxe(m_toolbar->m_gearController->GetGear(PlinthSlotType::HAND_RIGHT));
}

void Lucky_TutorialController::GoBackIfLost() {
  if (IsStepDone()) return;
  const auto& player = *Lucky_PlayerInteractUser::Instance;
  if (m_step == Lucky::GoBrainrotToHome && !player.IsHolding()) JumpToStep(Lucky::GetBrainrot);
  if (m_step == Lucky::GetBrainrot && !Lucky_BrainrotController::Here().NearestToTake(player.Position()))
    JumpToStep(Lucky::GoBlock);
  // He has sold the one that should earn, or taken it back.
  if (m_step >= Lucky::PlaceBrainrot && m_base->m_activeSlots.empty()) {
    const bool hasOne = !player.Get<BrainrotCarrier>().m_currentHoldingBrainrots.empty();
    // Saved before the jump leaves the step: 40 earned here is added again once GetMoney is back.
    // With a creature still at hand he returns only as far as PlaceBrainrot, otherwise to a new
    // block.
    if (m_step == Lucky::GetMoney) m_earned = Progress();
    if (!hasOne || m_step == Lucky::GetMoney) JumpToStep(hasOne ? Lucky::PlaceBrainrot : Lucky::GoBlock);
  }
}

void Lucky_TutorialController::Frame() {
  if (!Runs()) return;
  if (m_step == Lucky::BuyPickaxe && m_shop->isShow && IsStepDone()) m_shop->Hide();
  GoBackIfLost();
  // The test for 0 keeps this from being added again on every frame in which the step stays done.
  if (Progress() == 0 && IsStepDone()) AddProgress(1);
  if (Time::FrameCount() % 20 == 0) direction->ResolveTarget();  // it may have gone
  if (const Transform* goal = direction->GetTarget())
    m_marker->transform().SetPosition(goal->Position() + kUp * kMarkerAbove);
  Point();
}

// The hand shows what to tap.
void Lucky_TutorialController::Point() const {
  // The first case that fits returns, so their order is the priority: the open shop, then the
  // pickaxe in the toolbar, then a block less than 2 away on the ground, and last a usable thing
  // that belongs to the goal. If none fits, the hand is hidden.
  const Transform* target = direction->GetTarget();
  const bool buys = m_step == Lucky::GoShop || m_step == Lucky::BuyPickaxe;
  if (m_shop->isShow) {
    // Row 1 is the lowest pickaxe that IsStepDone accepts. Once he has one, or in any later step,
    // the hand points at the close button instead.
    const ButtonEffectLogic* button =
        buys && !IsStepDone() ? m_shop->Row(1).object().FindBelow<ButtonEffectLogic>() : m_shop->btnClose.Get();
    return TutorialHandPointer::AttachPointGesture(button->transform());
  }
  if ((m_step == Lucky::ClickPickaxe || m_step == Lucky::GoBlock) && !HoldsPickaxe()) {
    for (const auto* button : m_toolbar->object().FindAllBelow<Plinth_UIToolItem>())
      if (IsPickaxe(button->Gear())) return TutorialHandPointer::AttachPointGesture(button->transform());
  }
  if (m_step == Lucky::GoBlock && target && m_toolbar->interactButton->Active() &&
      FlatDistance(target->Position(), direction->player->Position()) < 2)
    return TutorialHandPointer::AttachPointGesture(m_toolbar->interactButton->transform());
  // Not at whatever else he passes.
  const auto& indicators = IndicatorController::Instance;
  const Transform* usable = indicators ? indicators->clickButtonIndicator->Followed() : nullptr;
  if ((buys || m_step == Lucky::GetBrainrot) && target && usable && usable->object().IsUnder(target->object()))
    return TutorialHandPointer::AttachPointGesture(indicators->GetIndicatorTransform());
  TutorialHandPointer::HidePointGesture();
}
