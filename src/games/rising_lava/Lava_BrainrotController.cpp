/*
 * Keeps the rocks stocked by tying each creature to the place it was put on. FindPlace picks a
 * free place and leaves it in m_chosen, and Settled then binds the creature to it, so the two must
 * come in pairs. The place becomes free again through Free, when the creature is returned to the
 * pool or delivered to a base. Meanwhile Frame floats creatures on a flooded field, and WashAshore
 * rescues those dropped in a river.
 */
#include "games/rising_lava/Lava_BrainrotController.h"

#include "engine/maths/Random.h"
#include "gameplay/bots/BotZoneFetchState.h"
#include "gameplay/bots/TB_PutBrainrotState.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "games/rising_lava/LavaLand.h"
#include "games/rising_lava/Lava_Events.h"
#include "games/rising_lava/Lava_LavaController.h"

void Lava_PlinthBrainrot::ApplyRarity(const CollectibleRarity_SO& rarity) {
  m_rarityText->SetText(rarity.Title());
  m_rarityText->SetColour(rarity.m_rarityColor);
}

// --- Places ---

Lava_LocalBrainrotSpawn* Lava_SpawnZone::GetFreeSpawnPoint() {
  // The pointers lead into posZone, so that vector must not grow or shrink while one of them is in
  // use.
  std::vector<Lava_LocalBrainrotSpawn*> free;
  for (Lava_LocalBrainrotSpawn& point : posZone)
    if (!point.m_creature) free.push_back(&point);
  return free.empty() ? nullptr : *Random::Pick(free);
}

// Taken places count too. posZone must not be empty, as the pick is used unchecked.
Vec3 Lava_SpawnZone::GetRandomSpawnPoint() const { return Random::Pick(posZone)->posSpawn; }

// --- Creatures on them ---

void Lava_BrainrotController::Wake() {
  StockedField::Wake();
  g_lava->OnBrainrotDelivered.Add(*this, &Lava_BrainrotController::Free);
}

void Lava_BrainrotController::BeginGame() {
  StockedField::BeginGame();
  for (const auto& base : Controller->m_allBases) MakeRoom(*base);
}

// A bot that has enough brings nothing more.
void Lava_BrainrotController::MakeRoom(Brainrot_BaseManager& base) {
  for (int i = BotZoneFetchState::kEnough - 1; i < TB_PutBrainrotState::kSlots; ++i) {
    Brainrot_BaseSlot& slot = *base.m_owningSlots[static_cast<std::size_t>(i)];
    // Taken out before the slot is cleared, or there would be nothing left to return to the pool.
    const Ref<PlinthBaseBrainrot> creature = slot.Creature();
    slot.Clear();
    if (creature) Brainrot_Pool::Instance->Return(*creature);
  }
}

// On a field that drowns they swim.
void Lava_BrainrotController::Frame() {
  constexpr float kDraught = 0.25f;
  const auto& lava = *Lava_LavaController::Instance;
  if (lava.FloodedZone() < 0) return;
  // With the lava at 3.5 a creature floats at 3.25. At 2.8 it would be at 2.55, below its place at
  // 2.7, so the maximum leaves it on the rock. Carried ones and those lying elsewhere are not
  // moved.
  const float surface = lava.lavaZones[static_cast<std::size_t>(lava.FloodedZone())].tLava->Position().y - kDraught;
  for (const Lava_LocalBrainrotSpawn& point : Zone(lava.FloodedZone()).posZone)
    if (point.m_creature && !point.m_creature->IsTaken() &&
        FlatDistance(point.m_creature->Position(), point.posSpawn) < 0.1f)
      point.m_creature->transform().SetPosition(
          {point.posSpawn.x, std::max(point.posSpawn.y, surface), point.posSpawn.z});
}

int Lava_BrainrotController::ZoneAt(Vec3 place) const { return lava_land::FieldAt(place.z); }

int Lava_BrainrotController::TierOf(int zone) const { return lava_land::kFields[static_cast<std::size_t>(zone)].tier; }

// The reverse of TierOf: tier 7 gives field 5. A tier that no field has, such as 6, gives 7, one
// past the last index.
int Lava_BrainrotController::ZoneOf(int tier) const {
  return static_cast<int>(std::ranges::find(lava_land::kFields, tier, &lava_land::Field::tier) -
                          lava_land::kFields.begin());
}

std::optional<Vec3> Lava_BrainrotController::FindPlace(TsunamiSpawnZone& zone) {
  // The cast needs every zone of this game to be a Lava_SpawnZone.
  m_chosen = static_cast<Lava_SpawnZone&>(zone).GetFreeSpawnPoint();
  return m_chosen ? std::optional(m_chosen->posSpawn) : std::nullopt;
}

void Lava_BrainrotController::Settled(PlinthBaseBrainrot& creature) {
  m_chosen->m_creature = creature;
  // Without this a creature that settles again would call Free once more for each earlier stay.
  creature.OnReturned.Remove(*this);  // it may have lived here before
  creature.OnReturned.Add(*this, &Lava_BrainrotController::Free);
  // Who carries it may die in a river.
  creature.RequestPause.Add(*this, [this](PlinthBaseBrainrot& dropped, bool paused) {
    if (!paused) WashAshore(dropped);
  });
}

// Several come to lie side by side.
void Lava_BrainrotController::WashAshore(PlinthBaseBrainrot& dropped) {
  constexpr float kApart = 1.8f;
  Vec3 place = lava_land::Ashore(dropped.Position());
  // Ashore leaves places on land unchanged, so equality means there is nothing to do.
  if (place == dropped.Position()) return;
  const auto isTaken = [&](const auto& other) {
    // The 0.1 of tolerance keeps a neighbour exactly one step away from counting as too close
    // through rounding.
    return other != &dropped && FlatDistance(other->Position(), place) < kApart - 0.1f;
  };
  // Steps go towards the middle, away from the near side wall: if x = 5 is taken, 3.2 is tried
  // next. isTaken sees each new place, as it holds it by reference.
  const float towardsMiddle = place.x > 0 ? -kApart : kApart;
  while (std::ranges::any_of(Controller->m_activeBrainrots, isTaken)) place.x += towardsMiddle;
  dropped.transform().SetPosition(place);
}

void Lava_BrainrotController::Free(PlinthBaseBrainrot& creature) {
  // Searches all zones, as a creature does not know its place. One that has none changes nothing.
  for (int zone = 0; zone < static_cast<int>(m_spawnZones.size()); ++zone)
    for (Lava_LocalBrainrotSpawn& point : Zone(zone).posZone)
      if (point.m_creature == &creature) point.m_creature = nullptr;
}

void Lava_BaseReturnZone::ReturnToBase(BrainrotCarrier& carrier, bool isPlayer) {
  // Raised before the inherited call, while the stack still lists what he carries.
  for (const auto& creature : carrier.m_stackedCarrierGear->m_brainrots)
    g_lava->OnBrainrotDelivered.Raise(*creature->m_brainrot);
  BrainrotReturnToBase::ReturnToBase(carrier, isPlayer);
}
