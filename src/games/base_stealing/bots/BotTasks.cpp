/*
 * Supplies a bot's senses, walks and single acts. The Find tasks leave their choice in m_brainrot,
 * m_enemy or m_target, and later tasks read it from there, so a caller has to choose before it
 * acts. MoveTowardsTask drives a walk through MoveTowardsService, FollowPath and
 * StuckCheckService, which share the path, the corner and the count of tries; m_arrived tells the
 * caller how it ended. Home() needs m_self and its m_base to be set.
 */
#include "games/base_stealing/bots/BotTasks.h"

#include "characters/bots/BotStateUtil.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/base_stealing/Pilferix_AudioManager.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/weapons/Aimed_WP.h"

namespace {

// What is dear isn't bought at once, so that the player has a chance.
float ChanceToBuy(int price) { return price <= 500'000 ? 1 : price <= 1'000'000 ? 0.4f : 0.1f; }

// The dearer the loss, the likelier the chase: 300,000 gives 0.8, and 1,000,000 still gives 0.95.
float ChanceToChase(int price) {
  if (price <= 100'000) return 0.5f;
  if (price <= 500'000) return 0.8f;
  return price <= 1'000'000 ? 0.95f : 0.98f;
}

}  // namespace

// --- Looking around ---

bool BotTasks::IsLastOfPlayer(const BaseManager& base) {
  // Only creatures in the InBase state count. If the player has two and one is in another state,
  // the count is 1 and the other is spared.
  const auto stands = [](const Ref<BaseSlot>& slot) {
    return slot->Creature() && slot->Creature()->IsInState(Brainrot_State::InBase);
  };
  return base.IsPlayer && std::ranges::count_if(base.GetSlots(), stands) <= 1;
}

bool BotTasks::FindBrainrotTask() {
  // Each creature in reach has its own draw, so one at 2,000,000 gets into the list in about a
  // tenth of the looks, and one at 500,000 every time.
  std::vector<BaseBrainrot*> found;
  for (const auto& creature : BrainrotSpawnerManager::Instance->GetSpawned())
    if (Distance(creature->Position(), Position()) <= m_maxDistance && Random::Chance(ChanceToBuy(creature->price)))
      found.push_back(creature.Get());
  m_brainrot = found.empty() ? nullptr : *Random::Pick(found);
  return bool(m_brainrot);
}

bool BotTasks::FindOpenedBaseTask() {
  const auto accepts = [](const BaseManager& base) {
    return !base.IsPlayer || (Random::Below(0, 4) == 3 && !IsLastOfPlayer(base));
  };
  std::vector<BaseManager*> found;
  BaseManager* nearest = nullptr;
  // Also the limit of the fallback below: a house 1000 or more away is never the nearest.
  float best = 1000;
  for (const auto& base : Pilferix_SceneRegistry::Instance->m_bases) {
    if (base == &Home() || base->IsLocked() || base->IsEmpty()) continue;
    const float distance = Distance(base->Position(), Position());
    if (distance < best) {
      nearest = base.Get();
      best = distance;
    }
    if (distance <= m_distance && accepts(*base)) found.push_back(base.Get());
  }
  // With no house accepted within m_distance, the bot goes for the nearest open one, however far
  // below that limit, if it passes the same test.
  if (found.empty() && nearest && accepts(*nearest)) found.push_back(nearest);
  BaseSlot* slot = found.empty() ? nullptr : (*Random::Pick(found))->RandomFilledSlot();
  m_brainrot = slot ? slot->Creature() : nullptr;
  return bool(m_brainrot);
}

bool BotTasks::FindBrainrotToSellTask() {
  // The fuller the house, the likelier a sale. With nothing in it the draw of at least 1 always
  // ends here, so there is a weakest slot to dereference below.
  if (Random::Below(1, 9) >= Home().FilledCount()) return false;
  const BaseSlot* weakest = nullptr;
  for (const auto& slot : Home().GetSlots())
    if (!slot->isEmpty && (!weakest || slot->ProfitPerSecond() < weakest->ProfitPerSecond())) weakest = slot.Get();
  m_brainrot = weakest->Creature();
  return true;
}

bool BotTasks::EvaluateStolenTask() {
  const std::vector<Ref<BaseBrainrot>>& stolen = Home().m_stolenBrainrots;
  // Leaves m_stolenChosen and m_chance as they were.
  if (stolen.empty()) return false;
  m_stolenChosen = *std::ranges::max_element(stolen, {}, [](const auto& creature) { return creature->price; });
  m_chance = ChanceToChase(m_stolenChosen->price);
  return true;
}

void BotTasks::FindEnemyTask() {
  // A copy, because the erasing below mustn't shorten the registry's own list.
  std::vector<Ref<CharacterStatus>> near = Pilferix_SceneRegistry::Instance->characters;
  std::erase_if(
      near, [this](const auto& other) { return other == m_self || Distance(other->Position(), Position()) > m_range; });
  m_enemy = near.empty() ? nullptr : Random::Pick(near)->Get();
}

void BotTasks::FindSpotTask() {
  const auto* spot = Random::Pick(Pilferix_SceneRegistry::Instance->m_brainrotSpots);
  m_target = spot ? spot->Get() : nullptr;
}
// A slot number outside the list throws, through at().
void BotTasks::FindPlateTask(int slot) { m_target = Home().GetSlots().at(static_cast<std::size_t>(slot))->Plate; }

bool BotTasks::SetRemainingTimeTask(float hasToBeLessThan) {
  const auto left = static_cast<float>(Home().LockSecondsLeft());
  if (hasToBeLessThan < left) return false;
  // With 3 seconds left and a limit of 5, this stores 3.5; with 5 left it has already returned
  // false.
  m_remainingTime = left + 0.5f;
  return true;
}

void BotTasks::SetBaseAsTargetTask(bool collectionPos) {
  m_target = collectionPos ? Home().baseCollectPos.Get() : &Home().transform();
}

// --- Acting ---

bool BotTasks::BuyBrainrotTask() {
  if (m_self->State() == PlayerState::STEALING) return false;
  m_brainrot->Interact(Home(), false);
  Pilferix_AudioManager::PlayBrainrotVoice(m_brainrot->id, false);
  return true;
}

bool BotTasks::UseWeaponTask(bool waitForCooldown) {
  if (waitForCooldown && IsAttackOnCooldownTask()) return false;
  m_self->m_weaponController->WeaponAction();
  return true;
}

std::string BotTasks::BestWeapon() const {
  const auto isOfUse = [this](const Ref<BaseWeapon>& weapon) {
    auto* aimed = dynamic_cast<Aimed_WP*>(weapon.Get());
    return weapon->IsReady() && (!aimed || (m_enemy && aimed->AimsAt(m_enemy->transform())));
  };
  const auto& all = m_self->m_weaponController->GetWeapons();
  // Searched from the back, since the best weapon is listed last. An aimed weapon is passed over
  // while there is no enemy or it doesn't point at him.
  const auto best = std::find_if(all.rbegin(), all.rend(), isOfUse);
  return best == all.rend() ? "" : (*best)->m_weaponName;
}

void BotTasks::SwapWeaponTask(const std::string& weapon) {
  if (m_self->HasWeapon(weapon)) m_self->SwapWeapon(weapon);
}

void BotTasks::TurnOnLockTask() {
  Home().LockForBot();
  // Set at once, so that conditions needn't wait for the next CheckBaseOpenService.
  m_isBaseLocked = true;
}

Routine BotTasks::DynamicWaitTask(float seconds, float randomDeviation) {
  co_await Seconds(seconds + Random::Between(-randomDeviation, randomDeviation));
}

Routine BotTasks::MoveInDirectionTask(float angle, float seconds) {
  // The angle is relative to where the bot faces now, and the direction isn't corrected
  // afterwards.
  SetMoveDirection(Yaw(angle) * transform().Forward());
  co_await Seconds(seconds);
  StopTask();
}

// Ends when the target is near enough, when it is gone, or when the bot is stuck; m_arrived is
// true only in the first case. The target's position is read anew each frame, so it may move.
Routine BotTasks::MoveTowardsTask(float minDistance) {
  constexpr float kRefresh = 0.3f, kLook = 1, kStep = 2;  // seconds, and metres up or down
  // Starting at the full interval makes the first frame plan at once, so the path of an earlier
  // walk isn't followed.
  float sincePlan = kRefresh, sinceLook = 0;
  m_arrived = false;
  m_tries = 0;
  m_lastPosition = Position();
  while (m_target) {
    const Vec3 way = m_target->Position() - Position();
    m_arrived = Length(Flat(way)) < minDistance && std::abs(way.y) < kStep;
    if (m_arrived) break;
    if ((sincePlan += Time::Delta()) >= kRefresh) {
      sincePlan = 0;
      MoveTowardsService();
    }
    FollowPath();
    if ((sinceLook += Time::Delta()) >= kLook) {
      sinceLook = 0;
      if (StuckCheckService()) break;
    }
    co_await NextFrame();
  }
  StopTask();
}

// --- Services ---

void BotTasks::HorizontalDistanceService() {
  // Without a target the last distance stays.
  if (m_target) m_savedDistance = FlatDistance(m_target->Position(), Position());
}

void BotTasks::MoveTowardsService() {
  constexpr float kReach = 3;
  m_corner = 1;
  // A failed plan empties the path, and FollowPath then heads straight for the target.
  if (!m_target || !BotStateUtil::CalculatePath(m_path, Position(), m_target->Position(), kReach)) m_path.Clear();
}

// Corners nearer than 0.3 are passed, but the last is kept: with three corners m_corner stops at
// 2. With fewer than two it aims at the target itself, which therefore has to be set.
void BotTasks::FollowPath() {
  constexpr float kCorner = 0.3f;
  const auto corners = m_path.Corners();
  while (m_corner + 1 < corners.size() && FlatDistance(corners[m_corner], Position()) < kCorner) ++m_corner;
  SetMoveDirection((m_corner < corners.size() ? corners[m_corner] : m_target->Position()) - Position());
}

bool BotTasks::StuckCheckService() {
  constexpr float kAtLeast = 1;  // metres
  constexpr int kMaxTries = 4;
  // Less than a metre since the last look adds a try, anything more sets the count back to 0. The
  // first try jumps and the fourth gives up, so at one look a second a blocked bot stops after
  // about four seconds.
  m_tries = FlatDistance(std::exchange(m_lastPosition, Position()), Position()) < kAtLeast ? m_tries + 1 : 0;
  if (m_tries == 1) JumpService();
  return m_tries >= kMaxTries;
}

void BotTasks::TeleportToBaseService() {
  constexpr int kLong = 10;
  const BaseManager* around = m_self->TargetBase();
  // A lock with 10 seconds or less to go is waited out.
  if (around && around->LockSecondsLeft() > kLong) m_self->TeleportToBase();
}
