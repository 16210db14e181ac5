/*
 * Runs a creature's life as a state machine: it rides the belt, walks to the base that bought it,
 * stands in a slot there, and is sold back to the pool or carried off. Interact picks the deal
 * from the state and from who asks. During a theft m_ownerBase still names the victim and
 * m_thiefBase the base of the thief, so ReturnToSlot and CompleteSteal can each end it. State
 * changes go through SetState, which also cleans up and tells the listeners.
 */
#include "games/base_stealing/creatures/BaseBrainrot.h"

#include "core/Utils_UIController.h"
#include "engine/maths/Random.h"
#include "gameplay/creatures/Mutation_DataSO.h"
#include "gameplay/machines/GoodsBelt.h"
#include "games/base_stealing/CharacterStatus.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"
#include "ui/GameUtils.h"

namespace {

// Who pays for a theft with an advertisement may stay unnoticed: the dearer the loot, the sooner.
float ChanceOfAlarm(int price) {
  // StartSteal passes the price without mutation. A limit belongs to the dearer step: 499,999
  // gives 1, 500,000 gives 0.5, and 2,000,000 gives 0.1.
  if (price < 500'000) return 1;
  if (price < 1'000'000) return 0.5f;
  return price < 2'000'000 ? 0.2f : 0.1f;
}

bool CarriesLoot(const BaseManager& base) {
  // A base without an owner, or an owner without the component, counts as carrying nothing.
  const auto* carrier = base.Owner() ? base.Owner()->Find<BrainrotStealComponent>() : nullptr;
  return carrier && carrier->IsCarrying();
}

}  // namespace

// --- What it is ---

void BaseBrainrot::SetMutation(Brainrot_Mutation mutation) {
  // All that follows reads m_mutation and not the argument, so a creature with cantMutated gets
  // plain prices and looks whatever was asked for.
  m_mutation = cantMutated ? Brainrot_Mutation::Default : mutation;
  m_currentPrice = GameUtils::GetMutatedPrice(price, m_mutation);
  m_currentProfit = GameUtils::GetMutatedProfit(profitMoney, m_mutation);
  GameUtils::SetBrainrotValueText(m_currentPrice, *priceText, TypeTextDisplayBrainRot::Price);
  GameUtils::SetBrainrotValueText(m_currentProfit, *profitText, TypeTextDisplayBrainRot::Profit);
  const Mutation_DataSO& data = Mutation_DataSO::Of(m_mutation);
  m_figure->Values().Set(Property::Finish, data.finish);
  mutationText->object().SetActive(m_mutation != Brainrot_Mutation::Default);
  mutationText->SetText(data.MutationName);
  mutationText->SetColour(data.Color);
  ShowWorth();
}

void BaseBrainrot::ShowWorth() {
  const Mutation_DataSO& data = Mutation_DataSO::Of(m_mutation);
  const bool mutated = m_mutation != Brainrot_Mutation::Default;
  // This relies on the order of Brainrot_Rarity: without a mutation, Elite and all after it are
  // outlined, in the colour of their rarity label.
  m_outline->Enable(mutated || Rarity() >= Brainrot_Rarity::Elite);
  m_outline->m_colour = mutated ? data.Color : rarityText->GetColour();
  m_sparkling->object().SetActive(data.HasParticle());
  if (data.HasParticle()) m_sparkling->SetEffect(data.effect);
}

// m_state is set first because IsForSale reads it for the price label. The event comes last, and a
// carrier that listens to it lets go of the creature.
void BaseBrainrot::SetState(Brainrot_State state) {
  constexpr float kAtHome = 0.8f;
  m_state = state;
  statsBrainrot->SetLocalScale(state == Brainrot_State::InBase ? kAtHome : 1);
  priceText->object().SetActive(IsForSale());
  if (state == Brainrot_State::ReturnPool) {
    if (m_thiefBase) m_thiefBase->RemoveIncoming(*this);  // it will never come
    m_thiefBase = nullptr;
    if (BrainrotSpawnerManager::Instance) BrainrotSpawnerManager::Instance->RemoveFromConveyor(*this);
    Pilferix_BrainrotPool::Instance->ReturnBrainrot(*this);
  }
  if (state == Brainrot_State::ReturnPool || state == Brainrot_State::Steal) OnBrainrotCheckList.Raise(*this);
}

void BaseBrainrot::FaceTowards(Vec3 point, bool keepHeight) {
  const Vec3 way = point - Position();
  transform().SetForward(keepHeight ? Flat(way) : way);
}

void BaseBrainrot::ShowInteractButton(const BaseManager& viewer) const {
  const auto& screen = Pilferix_UIController::Instance;
  if (!screen) return;
  // Only a creature in another's hands and of Elite or higher asks for an advertisement. With
  // reward buttons switched off its button is hidden, while a Common one in the same base can
  // still be stolen.
  const bool isAtHome = m_ownerBase == &viewer, forAd = !IsForSale() && !isAtHome && Rarity() >= Brainrot_Rarity::Elite;
  screen->ShowInteractButton(m_state != Brainrot_State::None && (!forAd || Utils_UIController::on_off_reward_button()));
  if (IsForSale())
    screen->SetInteract(ButtonInteractType::Buy, m_currentPrice, false);
  else if (m_state == Brainrot_State::InBase && isAtHome)
    screen->SetInteract(ButtonInteractType::Sell, m_currentPrice, false);
  else if (m_state == Brainrot_State::InBase)
    screen->SetInteract(ButtonInteractType::Steal, 0, forAd);
}

// --- On its way ---

void BaseBrainrot::MoveAlongConveyor(Vec3 end, Vec3 start) {
  SetState(Brainrot_State::MovingInConveyor);
  Moving(
      end, [this] { SetState(Brainrot_State::ReturnPool); }, start);
}

void BaseBrainrot::Moving(Vec3 end, std::function<void()> onComplete, std::optional<Vec3> start) {
  // A bought creature may still be riding the belt. That ride has to end here, since its
  // completion would send the creature to the pool.
  m_moveHandle.Stop();
  m_moveHandle = GoodsBelt::Ride(transform(), start.value_or(Position()), end, baseSpeed, std::move(onComplete));
}

void BaseBrainrot::LeaveFormerOwner() {
  // Must run before m_ownerBase and the state change, as both tell which base is still expecting
  // the creature.
  if (m_state == Brainrot_State::MovingToBase && m_ownerBase) m_ownerBase->RemoveIncoming(*this);
}

void BaseBrainrot::MoveToBase(BaseManager& base) {
  LeaveFormerOwner();
  m_ownerBase = base;
  SetState(Brainrot_State::MovingToBase);
  base.AddIncoming(*this);
  Moving(base.CollectPosition(), [this] { m_ownerBase->PlaceBrainrot(*this); });
}

void BaseBrainrot::SendToBase(BaseManager& base) {
  // A full base still takes a creature it already expects, because that one has its slot.
  if (!base.IsFull() || base.Expects(*this)) MoveToBase(base);
}

void BaseBrainrot::Settle(BaseManager& owner, int slot) {
  m_ownerBase = owner;
  m_slotIndex = slot;
  SetState(Brainrot_State::InBase);
}

// --- Bought, sold, stolen ---

InteractResult BaseBrainrot::Interact(BaseManager& who, bool isAds) {
  const bool isOwn = m_ownerBase == &who;
  if (IsForSale()) {
    // A creature on its way to one base can still be bought by another; only the base it is
    // walking to gets nothing from asking again.
    if (m_state == Brainrot_State::MovingToBase && isOwn) return InteractResult::None;
    if (who.IsFull()) return InteractResult::FullSlot;
    // Paying comes after the check for room, so a full base costs the player nothing. TrySpend is
    // not reached for bots.
    if (who.IsPlayer && !Pilferix_DataManager::TrySpend(m_currentPrice)) return InteractResult::NoMoney;
    MoveToBase(who);
    return InteractResult::BuyDone;
  }
  if (m_state != Brainrot_State::InBase) return InteractResult::None;
  if (isOwn) {
    if (who.IsPlayer) {
      Pilferix_AudioManager::PlaySellBrainrot();
      Pilferix_DataManager::Gain(m_currentPrice);
    }
    Sell();
    return InteractResult::Done;
  }
  // One thief carries one creature at a time, and needs a free slot at home before starting.
  if (CarriesLoot(who)) return InteractResult::Fail;
  if (who.IsFull()) return InteractResult::FullSlot;
  StartSteal(who, isAds);
  return InteractResult::Done;
}

void BaseBrainrot::Sell() {
  m_ownerBase->SellSlot(m_slotIndex);
  SetState(Brainrot_State::ReturnPool);
}

void BaseBrainrot::StartSteal(BaseManager& thief, bool isAds) {
  // The state must change before OnStealingBrainrot is raised. SetState raises
  // OnBrainrotCheckList, and BeginCarry subscribes to that event; the other way round the thief
  // would drop the loot at once.
  SetState(Brainrot_State::Steal);
  if (!isAds || Random::Chance(ChanceOfAlarm(price))) OnBrainrotStolen.Raise(*this);
  m_thiefBase = thief;
  m_ownerBase->SetSlotStolen(m_slotIndex, true);
  thief.AddIncoming(*this);
  thief.OnStealingBrainrot.Raise(*this);
}

void BaseBrainrot::ReturnToSlot() {
  // The thief's base stops expecting the creature while m_thiefBase still names it.
  if (m_thiefBase) m_thiefBase->RemoveIncoming(*this);
  m_thiefBase = nullptr;
  SetState(Brainrot_State::InBase);
  OnBrainrotReturn.Raise(*this);
  m_ownerBase->SetSlotStolen(m_slotIndex, false);
  m_ownerBase->ReseatBrainrot(*this);
}

void BaseBrainrot::CompleteSteal() {
  OnBrainrotStolenSuccess.Raise(*this);
  // The slot is cleared while m_ownerBase and m_slotIndex still describe the victim, since Settle
  // overwrites both for the new home.
  m_ownerBase->ClearSlot(m_slotIndex);
  const Ref<BaseManager> home = std::exchange(m_thiefBase, nullptr);
  home->PlaceBrainrot(*this);
}
