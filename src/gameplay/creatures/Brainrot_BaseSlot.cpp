/*
 * Holds one creature and adds up what it earns. Init and PlaceBrainrot both go through Seat, which
 * stands the creature on the pedestal, works out its profit and raises OnSlotActivated.
 * TakeBrainrot goes through Clear, which raises OnSlotDeactivated, and then gives the creature to
 * the carrier. Between the two, Tick adds _profit to m_earned about once a second. isEmpty is what
 * Creature and the getters go by, so it has to change before the events are raised.
 */
#include "gameplay/creatures/Brainrot_BaseSlot.h"

#include "engine/time/Tween.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "ui/GameUtils.h"

#include <limits>

namespace {

constexpr float kEarnsEvery = 1;  // seconds

// Stops short of an overflow: if b no longer fits, a stays as it is. Meant for amounts that aren't
// negative.
int64_t Together(int64_t a, int64_t b) { return a > std::numeric_limits<int64_t>::max() - b ? a : a + b; }

}  // namespace

// Unlike PlaceBrainrot, this leaves m_earned and the timer alone.
void Brainrot_BaseSlot::Init(int id, BrainrotInteract* creature) {
  slotID = id;
  isEmpty = !creature;
  SetStatGroupVisible(!isEmpty);
  if (creature) Seat(*creature);
}

void Brainrot_BaseSlot::PlaceBrainrot(BrainrotInteract& creature) {
  m_earnTimer = 0;
  m_earned = 0;
  // Must come before Seat, whose RefreshProfit finds no creature in an empty slot.
  isEmpty = false;
  creature.m_brainrot->SetTimerObjectVisible(false);
  SetStatGroupVisible(true);
  if (offlineProfitText) offlineProfitText->object().SetActive(false);
  if (earnMoneyText) GameUtils::SetBrainrotValueText(0, *earnMoneyText, TypeTextDisplayBrainRot::Price);
  Seat(creature);
  OnBrainrotPlaced(*creature.m_brainrot);
}

void Brainrot_BaseSlot::Seat(BrainrotInteract& creature) {
  BrainrotInteractComponent = creature;
  creature.m_brainrot->SetTaken(true);
  creature.m_brainrot->SetStatInfoVisible(true);
  PlaceGraphic(creature.transform());
  // Before the event, so that listeners see the new creature's profit.
  RefreshProfit();
  OnSlotActivated.Raise(*this);
}

void Brainrot_BaseSlot::PlaceGraphic(Transform& graphic) {
  StopTweens(graphic);  // not its model's, which goes on turning
  // The parent comes first, because the scale and angles set below are relative to it.
  graphic.object().SetParent(&object());
  graphic.SetLocalScale(1);
  const auto controller = PlinthBrainrot_DataController::Instance;
  graphic.SetPosition(pedestal->Position() + kUp * (controller ? controller->m_upDistance : 0));
  graphic.SetLocalEulerAngles(angle);
  graphic.object().SetActive(true);
}

void Brainrot_BaseSlot::TakeBrainrot(int user) {
  BrainrotCarrier* carrier = BrainrotInteractUsers::User(user);
  // Clear lets go of the slot's own reference, so this one carries the creature over to the
  // carrier.
  const Ref<BrainrotInteract> creature = BrainrotInteractComponent;
  if (isEmpty || !creature || !carrier) return;
  Clear();
  StopTweensBelow(creature->transform());
  carrier->AddToToolbarAndEquip(*creature);
}

void Brainrot_BaseSlot::InteractByUser(int user) {
  BrainrotCarrier* carrier = BrainrotInteractUsers::User(user);
  if (!carrier) return;
  const Ref<BrainrotInteract> worn = carrier->GetEquippedBrainrot();
  // An occupied slot gives up its creature even if he wears another; the two are not swapped. With
  // an empty slot and nothing worn, TakeBrainrot does nothing.
  if (!isEmpty || !worn) return TakeBrainrot(user);
  carrier->ConsumeEquippedBrainrot();
  PlaceBrainrot(*worn);
}

void Brainrot_BaseSlot::Clear() {
  if (isEmpty) return;
  isEmpty = true;
  // Raised between the two changes: isEmpty is already true, yet BrainrotInteractComponent still
  // names who leaves, which listeners need for their counts.
  OnSlotDeactivated.Raise(*this);
  BrainrotInteractComponent = nullptr;
  SetStatGroupVisible(false);
}

PlinthBaseBrainrot* Brainrot_BaseSlot::Creature() const {
  return isEmpty || !BrainrotInteractComponent ? nullptr : BrainrotInteractComponent->m_brainrot.Get();
}
const CollectibleRarity_SO* Brainrot_BaseSlot::GetRarity() const { return Creature() ? Creature()->Rarity : nullptr; }
int64_t Brainrot_BaseSlot::GetPrice() const { return Creature() ? Creature()->Price : 0; }
int Brainrot_BaseSlot::GetBrainrotId() const { return Creature() ? Creature()->BrainrotId : -1; }

void Brainrot_BaseSlot::SetMultiplier(float multiplier) {
  Multiplier = multiplier;
  RefreshProfit();
}

void Brainrot_BaseSlot::RefreshProfit() {
  // A creature with Profit 10 under a Multiplier of 1.5 earns 15. In an empty slot the old value
  // stays until the next creature is seated.
  if (const PlinthBaseBrainrot* creature = Creature())
    _profit = ToInt64(Multiplier * static_cast<float>(creature->Profit));
}

void Brainrot_BaseSlot::Tick(float seconds) {
  m_earnTimer += seconds;
  if (m_earnTimer <= kEarnsEvery) return;
  // The rest is dropped and a long frame pays once: steps of 0.4 pay at 1.2, and counting starts
  // again from 0.
  m_earnTimer = 0;
  m_earned = Together(m_earned, _profit);
  // Out of sight it goes on earning; just the text is left as it was.
  const bool seen = !onVisibleCallBack || !onVisibleCallBack->isInvisible;
  if (seen && earnMoneyText) GameUtils::SetBrainrotValueText(m_earned, *earnMoneyText, TypeTextDisplayBrainRot::Price);
}

void Brainrot_BaseSlot::ClearOfflineCash() {
  if (m_offlineCash == 0) return;
  m_offlineCash = 0;
  if (offlineProfitText) offlineProfitText->object().SetActive(false);
}

void Brainrot_BaseSlot::SetStatGroupVisible(bool visible) {
  if (statGroup) statGroup->SetActive(visible);
}
