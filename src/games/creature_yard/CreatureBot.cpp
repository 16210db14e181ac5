/*
 * Drives a bot that carries creatures from the field to its base. Each tick chooses one of three
 * steps from what the carrier has: an equipped carrier gear means go home, creatures held without
 * it mean set one down, and nothing means fetch. There is no stored state to get out of step;
 * m_target and m_slot just keep a choice until it is spoiled, so that the bot doesn't change its
 * mind on each tick.
 */
#include "games/creature_yard/CreatureBot.h"

#include "characters/bots/Bot.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "engine/maths/Random.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "props/creatures/Creatures.h"

namespace {
constexpr int kNearestFew = 8;  // else all bots run for the same one
constexpr Vec3 kDoor{0, 0, -1.5f};
}  // namespace

void CreatureBot::OnTick(float /*dt*/) {
  if (m_carrier->m_stackedCarrierGear->IsEquipped())
    BringHome();
  else if (!m_carrier->m_currentHoldingBrainrots.empty())
    SetDown();
  else
    Fetch();
}

void CreatureBot::Fetch() {
  const auto& lying = PlinthBrainrot_DataController::Instance->m_activeBrainrots;
  // Others are after the same creatures, so the target is checked on each tick and replaced once
  // it is taken or switched off.
  if (!m_target || m_target->m_brainrot->IsTaken() || !m_target->object().Active()) {
    std::vector<Ref<PlinthBaseBrainrot>> near = lying;
    const Vec3 here = Position();
    std::ranges::sort(near, {}, [here](const auto& creature) { return FlatDistance(creature->Position(), here); });
    // Of 20 creatures the nearest 8 stay in the draw; of 3 all do. The cut is made on a copy, so
    // the shared list keeps its order and length.
    near.resize(std::min(near.size(), std::size_t{kNearestFew}));
    const Ref<PlinthBaseBrainrot>* picked = Random::Pick(near);
    m_target = picked ? (*picked)->m_interactComponent : nullptr;
  }
  // The taking is tried only when near. If it is refused the target is dropped, and the next tick
  // picks another.
  if (m_target && IsNear(m_target->Position(), 1, 2) && !m_target->TryTake(m_carrier->UserId)) m_target = nullptr;
}

// At the door what it carries goes to its toolbar.
void CreatureBot::BringHome() {
  const Transform& home = m_carrier->m_owningBase->transform();
  if (IsNear(home.ToWorld(kDoor), 1, 2)) SetMoveDirection(home.Forward());
}

void CreatureBot::SetDown() {
  // The slot may have been filled since it was picked, so it is asked again before each use.
  if (!m_slot || !m_slot->isEmpty) m_slot = PickSlot();
  if (!IsNear(m_slot->Position(), 1.5f, 2)) return;
  // With none in hand, the last of the held ones is put there before the slot is used.
  if (!m_carrier->HoldingBrainrot) m_carrier->Wear(*m_carrier->m_currentHoldingBrainrots.back());
  m_slot->InteractByUser(m_carrier->UserId);
  ++m_placed;
}

// Gives the first empty slot among those open on one floor. If there is none, a random one is
// cleared and its creature goes back to the pool. At least one slot must be open, as a slot is
// returned in either case.
Brainrot_BaseSlot& CreatureBot::PickSlot() {
  const Brainrot_BaseManager& base = *m_carrier->m_owningBase;
  const int onTheGround = std::min(base.m_currentSlots, Brainrot_BaseManager::kSlotsPerFloor);
  for (int i = 0; i < onTheGround; ++i)
    if (Brainrot_BaseSlot& slot = *base.m_owningSlots[static_cast<std::size_t>(i)]; slot.isEmpty) return slot;
  Brainrot_BaseSlot& slot = *base.m_owningSlots[static_cast<std::size_t>(Random::Below(0, onTheGround))];
  // Taken from the slot before Clear, because it is still needed for the pool.
  PlinthBaseBrainrot& before = *slot.Creature();
  slot.Clear();
  Brainrot_Pool::Instance->Return(before);
  return slot;
}

Object& AddCreatureBot(const CharacterSettings& settings, Brainrot_BaseManager& home) {
  const Building building;
  auto& bot = AddBot<CreatureBot>(settings);
  bot.With<FaceMotorVelocity>();
  bot.m_carrier = AddCarrier(bot.object(), home, 1);
  return bot.object();
}
