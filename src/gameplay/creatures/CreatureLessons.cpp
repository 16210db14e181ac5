#include "gameplay/creatures/CreatureLessons.h"

#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "ui/lessons/TutorialHandPointer.h"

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
    if (!nearest || distance(*creature) < distance(*nearest)) nearest = creature.Get();
  }
  return nearest ? &nearest->transform() : nullptr;
}

void TB_CarryBrainrotStep::OnUpdate(float dt) {
  if (IsDone()) return Complete(true, 0);
  if ((m_sinceLook += dt) < kLooksEvery && m_target) return;
  m_sinceLook = 0;
  const Transform* target = PickTarget();
  if (target == m_target.Get()) return;
  m_target = target;
  target ? TutorialHandPointer::ShowGuideLine(m_user->transform(), *target) : TutorialHandPointer::HideGuideLine();
}

void TB_CarryBrainrotStep::Finish() { TutorialHandPointer::HideAll(); }

bool TB_CarryBrainrotStep::IsDone() {
  return !m_user->m_stackedCarrierGear->m_brainrots.empty() || !m_user->m_currentHoldingBrainrots.empty();
}

// --- To set down ---

void TB_PlaceInBaseStep::BeginStep() {
  m_toolbar = FindInScene<PlinthToolBar>(Search::All);
  m_user->m_stackedCarrierGear->OnDropBrainrot.Add(*this, [this] { Complete(false, 1); });
  const Brainrot_BaseSlot* slot = m_base->FirstEmptySlot();
  TutorialHandPointer::ShowGuideLine(m_user->transform(), slot && slot->Plate ? *slot->Plate : m_base->transform());
}

void TB_PlaceInBaseStep::OnUpdate(float /*dt*/) {
  if (IsDone()) return Complete(true, 0);
  // A plate takes what he wears, and that may have made room for a tool.
  const auto& held = m_user->m_currentHoldingBrainrots;
  const Plinth_UIToolItem* button =
      m_toolbar && !held.empty() && !m_user->HoldingBrainrot ? m_toolbar->FindButton(*held.back()) : nullptr;
  button ? TutorialHandPointer::AttachPointGesture(button->transform()) : TutorialHandPointer::HidePointGesture();
}

void TB_PlaceInBaseStep::Finish() {
  m_user->m_stackedCarrierGear->OnDropBrainrot.Remove(*this);
  TutorialHandPointer::HideAll();
}

// --- To collect ---

void TB_CollectPlateStep::OnUpdate(float /*dt*/) {
  if (m_manager->m_activeSlots.empty()) {
    const bool isSold = m_player->m_currentHoldingBrainrots.empty();  // else he is led back with it
    if (isSold && std::exchange(m_started, false)) TutorialHandPointer::HideGuideLine();
    return;
  }
  const Brainrot_BaseSlot& slot = *m_manager->m_activeSlots.front();
  // It may earn again in the very frame in which he collects.
  if (slot.m_earned < std::exchange(m_earned, slot.m_earned)) return Complete(true, 0);
  if (slot.m_earned > 0 && slot.Plate && !std::exchange(m_started, true))
    TutorialHandPointer::ShowGuideLine(m_player->transform(), *slot.Plate);
}

void TB_CollectPlateStep::Finish() { TutorialHandPointer::HideGuideLine(); }

// --- To buy ---

void TB_SpeedShopStep::BeginStep() {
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
    step.m_manager = player.m_owningBase;
    step.m_player = player;
  });
  place.NextTutorials.emplace_back(carry);
}

void TeachToBuySpeed(TutorialRunner& tutorial, ButtonEffectLogic& buy, Transform& shop, MoneyController& money) {
  tutorial.Then<TB_MoneyGoalStep>("Earn <icon=coin> 233", [&](auto& step) { step.m_moneyController = money; });
  tutorial.Then<TB_SpeedShopStep>("Buy speed!", [&](auto& step) {
    step.m_speed = FindInScene<G67_CharacterSpeed>(Search::All);
    step.m_buySpeedButton = buy;
    step.m_shopZone = shop;
  });
}
