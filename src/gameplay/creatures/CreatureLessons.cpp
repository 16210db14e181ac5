/*
 * The steps of the creature tutorial, and two functions that chain them. A step watches the game
 * in OnUpdate or through events, and ends itself with Complete, whose number picks the successor:
 * 0 goes on, 1 goes back to carrying. Finish takes away what the step has put up, such as guide
 * lines, the hand and its listeners. The chaining functions rely on this numbering, so the order
 * in which successors are added matters.
 */
#include "gameplay/creatures/CreatureLessons.h"

#include "core/lessons/TutorialProgress.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/GoalMarker.h"

namespace {
constexpr float kLooksEvery = 0.5f;  // seconds
}

// --- To carry ---

const Transform* TB_CarryBrainrotStep::PickTarget() const {
  const PlinthBaseBrainrot* nearest = nullptr;
  for (const auto& creature : PlinthBrainrot_DataController::Instance->m_activeBrainrots) {
    if (!creature || creature->Data->RarityOrder != 0) continue;
    const auto distance = [this](const PlinthBaseBrainrot& other) {
      return Distance(other.Position(), m_user->Position());
    };
    // At equal distance the one found first stays.
    if (!nearest || distance(*creature) < distance(*nearest)) nearest = creature.Get();
  }
  return nearest ? &nearest->transform() : nullptr;
}

void TB_CarryBrainrotStep::OnUpdate(float dt) {
  constexpr float kAbove = 2;
  if (IsDone()) return Complete(true, 0);
  // With a target it looks for a nearer one only twice a second, but once the target is gone it
  // looks in the very next update. The marker follows the target in between.
  if ((m_sinceLook += dt) >= kLooksEvery || !m_target) Look();
  if (m_target) m_marker->transform().SetPosition(m_target->Position() + kUp * kAbove);
}

void TB_CarryBrainrotStep::Look() {
  m_sinceLook = 0;
  const Transform* target = PickTarget();
  // Without a marker it goes on even if there is no target, so that the first look always creates
  // the marker and clears an old guide line.
  if (m_marker && target == m_target.Get()) return;
  m_target = target;
  target ? TutorialHandPointer::ShowGuideLine(m_user->transform(), *target) : TutorialHandPointer::HideGuideLine();
  if (!m_marker) MarkGoal(*(m_marker = AddObject("This one")), {.icon = "hand"});
  m_marker->SetActive(target && m_marksIt);
}

void TB_CarryBrainrotStep::Finish() {
  TutorialHandPointer::HideAll();
  if (m_marker) m_marker->SetActive(false);
}

// Either counts: creatures stacked on his head or those he holds as items.
bool TB_CarryBrainrotStep::IsDone() {
  return !m_user->m_stackedCarrierGear->m_brainrots.empty() || !m_user->m_currentHoldingBrainrots.empty();
}

// --- To set down ---

void TB_PlaceInBaseStep::BeginStep() {
  m_toolbar = FindInScene<PlinthToolBar>(Search::All);
  // A drop ends the step as not achieved and leads to successor 1, which TeachToBringHome sets to
  // the carry step.
  m_user->m_stackedCarrierGear->OnDropBrainrot.Add(*this, [this] { Complete(false, 1); });
  const Brainrot_BaseSlot* slot = m_base->FirstEmptySlot();
  // The base itself is the goal if no slot is empty or the empty one has no plate.
  TutorialHandPointer::ShowGuideLine(m_user->transform(), slot && slot->Plate ? *slot->Plate : m_base->transform());
}

void TB_PlaceInBaseStep::OnUpdate(float /*dt*/) {
  if (IsDone()) return Complete(true, 0);
  // A plate takes what he wears, and that may have made room for a tool.
  const auto& held = m_user->m_currentHoldingBrainrots;
  // The hand is needed only while he has creatures but none in use: then it points at the button
  // of one, which he must tap before he can set it down.
  const Plinth_UIToolItem* button = m_toolbar && !m_user->HoldingBrainrot ? m_toolbar->FindLastInView(held) : nullptr;
  button ? TutorialHandPointer::AttachPointGesture(button->transform()) : TutorialHandPointer::HidePointGesture();
}

void TB_PlaceInBaseStep::Finish() {
  m_user->m_stackedCarrierGear->OnDropBrainrot.Remove(*this);
  TutorialHandPointer::HideAll();
}

// --- To collect ---

void TB_PlateStep::OnUpdate(float /*dt*/) {
  const Brainrot_BaseManager& home = *m_player->m_owningBase;
  if (home.m_activeSlots.empty()) {
    TutorialProgress::SetCheckpoint(m_carry->m_tutorialId);
    // Index 0 keeps the step that follows as usual, and index 1 becomes the carry step, which
    // Complete then picks. Resizing instead of appending keeps the list at two, however often he
    // loses everything.
    NextTutorials.resize(2);  // the runner knows of the first
    NextTutorials[1] = m_carry;
    return Complete(false, 1);
  }
  const Brainrot_BaseSlot* nearest = nullptr;
  const auto distance = [this](const Brainrot_BaseSlot& slot) {
    return Distance(slot.Plate->Position(), m_player->Position());
  };
  // Plates where nothing waits are skipped. If none is left, LeadTo gets null and hides the line
  // until something has been earned.
  for (const auto& slot : home.m_activeSlots)
    if (slot->m_earned > 0 && slot->Plate && (!nearest || distance(*slot) < distance(*nearest))) nearest = slot.Get();
  LeadTo(nearest);
}

// A plate pays who steps on it, not who stands there.
void TB_PlateStep::LeadTo(const Brainrot_BaseSlot* slot) {
  constexpr float kOnIt = 1.2f;
  // One metre from the plate he is told to step off; at 1.5 metres the line leads him there again.
  const bool standsThere = slot && Distance(slot->Plate->Position(), m_player->Position()) < kOnIt;
  Say(standsThere ? "Step off, and on again!" : "");
  if (slot && !standsThere)
    TutorialHandPointer::ShowGuideLine(m_player->transform(), *slot->Plate);
  else
    TutorialHandPointer::HideGuideLine();
}

void TB_PlateStep::Say(const std::string& text) {
  // The step's own text is kept at the first call, before anything replaces it; an empty text
  // brings it back. As this runs with each update, the event is raised only when the words really
  // change.
  if (m_text.empty()) m_text = TutorialDetails;
  const std::string& now = text.empty() ? m_text : text;
  if (TutorialDetails == now) return;
  TutorialDetails = now;
  OnTextUpdate.Raise();
}

void TB_PlateStep::Finish() {
  if (!m_text.empty()) TutorialDetails = m_text;
  TutorialHandPointer::HideGuideLine();
}

void TB_CollectPlateStep::BeginStep() {
  // Listens at all his slots, also the empty ones, since a creature may be placed there while the
  // step runs. Finish has to go through the same list.
  for (const auto& slot : m_player->m_owningBase->m_owningSlots)
    slot->OnCollected.Add(*this, [this] { Complete(true, 0); });
}

void TB_CollectPlateStep::Finish() {
  for (const auto& slot : m_player->m_owningBase->m_owningSlots) slot->OnCollected.Remove(*this);
  TB_PlateStep::Finish();
}

// --- To buy ---

void TB_SpeedShopStep::BeginStep() {
  // The tap itself completes the step; the speed isn't checked here.
  m_buySpeedButton->OnClick.Add(*this, [this] { Complete(true, 0); });
  TutorialHandPointer::ShowGuideLine(m_speed->transform(), *m_shopZone);
  TutorialHandPointer::AttachPointGesture(m_buySpeedButton->transform());
}

void TB_SpeedShopStep::Finish() {
  m_buySpeedButton->OnClick.Remove(*this);
  TutorialHandPointer::HideAll();
}

// --- All of them ---

void TeachToBringHome(TutorialRunner& tutorial, TutorialStep& carry, BrainrotCarrier& player) {
  auto& place = tutorial.Then<TB_PlaceInBaseStep>("Bring it home!", [&](auto& step) {
    step.m_base = player.m_owningBase;
    step.m_user = player;
    step.IsCheckpoint = false;  // there is a way back from here
  });
  tutorial.Then<TB_CollectPlateStep>("It earns money. Collect it!", [&](auto& step) {
    step.m_player = player;
    step.m_carry = carry;
  });
  // Must come after the collecting step was chained: that one takes index 0, so carry lands at
  // index 1, where a drop leads.
  place.NextTutorials.emplace_back(carry);
}

void TeachToBuySpeed(TutorialRunner& tutorial, ButtonEffectLogic& buy, Transform& shop, MoneyController& money) {
  // TeachToBringHome must have run before: player and carry step are taken from its collecting
  // step, without a check that there is one.
  const auto* collected = tutorial.object().FindBelow<TB_CollectPlateStep>(Search::All);
  // The number in this text is the default of m_goal; change both together.
  tutorial.Then<TB_MoneyGoalStep>("Earn <icon=coin> 233", [&](auto& step) {
    step.m_moneyController = money;
    step.m_player = collected->m_player;
    step.m_carry = collected->m_carry;
  });
  tutorial.Then<TB_SpeedShopStep>("Buy speed!", [&](auto& step) {
    step.m_speed = FindInScene<G67_CharacterSpeed>(Search::All);
    step.m_buySpeedButton = buy;
    step.m_shopZone = shop;
  });
}
