/*
 * Decides what a bot does next and carries it out. OnTick calls Decide about every quarter second,
 * which asks the conditions in table order and starts the routine of the first that holds. Many
 * conditions also search: they leave the creature or the enemy in the fields of BotTasks, where
 * their routine picks it up, so a routine relies on its condition having just run. Events of the
 * house set when the door may be locked and whether a thief is chased.
 */
#include "games/base_stealing/bots/HeistBot.h"

#include "characters/bots/Bot.h"
#include "characters/bots/BotIdleState.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/bots/BaseAIRespawn.h"
#include "games/base_stealing/creatures/Thief.h"
#include "games/base_stealing/weapons/CharacterDebuff.h"
#include "games/base_stealing/weapons/LastHitterRecorder.h"
#include "games/base_stealing/weapons/SlapHittable.h"

namespace {

constexpr float kToSteal = 0.1f, kToBuy = 0.15f;  // chances, at each choice
constexpr float kToInterfere = 0.2f;              // when the player robs somebody else
constexpr float kReach = 2;                       // metres, to grab or to hit
constexpr float kLeastOpen = 50, kLongestOpen = 95;  // seconds, so that nearly always one of them can be robbed

bool IsThief(const Ref<CharacterStatus>& who) { return who && who->State() == PlayerState::STEALING; }

}  // namespace

std::span<const HeistBot::Wish> HeistBot::Wishes() {
  // The order is the rank. Loot can cut a chase short, but a chase can't interrupt bringing loot
  // home, as it stands below it. The last row always holds, so an idle bot finds something to do.
  static constexpr Wish kWishes[] = {
      {"bring loot home", true, &HeistBot::CarriesLoot, &HeistBot::BringLootHome},
      {"stop a thief", true, &HeistBot::SeesThief, &HeistBot::StopThief},
      {"lock", false, &HeistBot::FindsDoorOpen, &HeistBot::LockDoor},
      {"sell the weakest", false, &HeistBot::HasNoRoom, &HeistBot::SellWeakest},
      {"steal", false, &HeistBot::WantsToSteal, &HeistBot::Steal},
      {"buy", false, &HeistBot::WantsToBuy, &HeistBot::Buy},
      {"stroll", false, &HeistBot::Always, &HeistBot::Stroll},
  };
  return kWishes;
}

void HeistBot::Wake() {
  auto& brain = Get<BotBrain>();
  auto& idle = Get<BotIdleState>();
  const auto isHelpless = [this] { return !Get<NormalMovement>().StateActive() || !Get<CharacterMotor>().Running(); };
  // Going idle leaves this state, and OnExit then drops the act; afterwards the bot chooses
  // afresh.
  brain.AddTransition(*this, idle, isHelpless);
  brain.AddTransition(idle, *this, [isHelpless] { return !isHelpless(); });
  // Needs m_self, which AddHeistBot sets through SetCharacterStatusTask.
  m_self->OnPlayerStateChanged.Add(*this,
                                   [this](PlayerState state) { m_stolenState = state == PlayerState::STEALING; });
}

void HeistBot::Begin() {
  Home().OnBaseClosed.Add(*this, [this](BaseManager&, bool closed) {
    // Counted from each opening. As m_locksFrom begins at 0, the first lock needn't wait.
    if (!closed) m_locksFrom = Time::Now() + Random::Between(kLeastOpen, kLongestOpen);
  });
  Home().OnBrainrotStolenAction.Add(*this, [this](BaseBrainrot* creature) {
    m_isBeingStolen = creature;
    // Drawn once for each event. A draw at every choice would make nearly any chase certain: at
    // 0.5, eight draws in two seconds would miss only once in 256.
    m_chases = EvaluateStolenTask() && Random::Chance(m_chance);
  });
}

// A random start keeps bots that enter together from all deciding in the same frame.
void HeistBot::OnEnter() { m_wait = Random::Between(0.0f, 0.25f); }
void HeistBot::OnExit() {
  // A stopped routine doesn't reach its own StopTask, so the input is cleared here.
  m_acting.Stop();
  StopTask();
}

void HeistBot::OnTick(float dt) {
  BotTasks::OnTick(dt);
  if ((m_wait -= dt) > 0) return;
  m_wait = 0.25f;
  TeleportToBaseService();
  Decide();
}

void HeistBot::Decide() {
  const bool busy = m_acting.Running();
  const auto wishes = Wishes();
  for (std::size_t i = 0; i < (busy ? m_now : wishes.size()); ++i) {
    // While busy, conditions that aren't urgent aren't even asked: their searches would overwrite
    // m_brainrot, which the running act still uses.
    if ((busy && !wishes[i].urgent) || !(this->*wishes[i].holds)()) continue;
    m_acting.Stop();
    m_now = i;
    m_acting = Start((this->*wishes[i].follow)());
    return;
  }
}

// --- Thieves, also oneself ---

Routine HeistBot::BringLootHome() {
  SetBaseAsTargetTask();
  co_await MoveTowardsTask(1);
}

bool HeistBot::SeesThief() {
  if (m_stolenState) return false;
  // The thief of its own goods comes first, wherever he is; otherwise one character in range is
  // picked, who may be no thief.
  if (m_isBeingStolen && m_chases && m_stolenChosen && m_stolenChosen->ThiefBase()) {
    m_enemy = m_stolenChosen->ThiefBase()->Owner()->Find<CharacterStatus>();
    return IsThief(m_enemy);
  }
  FindEnemyTask();
  return IsThief(m_enemy) && (!m_enemy->m_base->IsPlayer || Random::Chance(kToInterfere));
}

Routine HeistBot::StopThief() {
  constexpr double kPatience = 15;
  const double until = Time::Now() + kPatience;
  SwapWeaponTask(BestWeapon());
  co_await DynamicWaitTask(1.5f, 0.5f);  // he can't believe it: so thieves have a chance
  // The time is checked only between approaches, so a walk under way may run past it.
  while (IsThief(m_enemy) && Time::Now() < until) {
    SetPlayerAsTargetTask();
    co_await MoveTowardsTask(kReach);
    if (!m_arrived) break;
    // Chosen again, since readiness and aim may have changed during the walk.
    SwapWeaponTask(BestWeapon());
    UseWeaponTask(true);
    co_await Seconds(0.2f);
  }
  // The bot doesn't take up this chase again; only another theft event can set m_chases.
  m_chases = false;
}

// The draw stands first, so the search through the houses is mostly spared.
bool HeistBot::WantsToSteal() { return Random::Chance(kToSteal) && !Home().IsFull() && FindOpenedBaseTask(); }
Routine HeistBot::Steal() {
  SetBrainrotAsTargetTask();
  co_await MoveTowardsTask(kReach);
  // Things may have changed on the way: the creature can have left its place or already belong to
  // this house.
  if (!m_arrived || !BrainrotTypeCondition(Brainrot_State::InBase) || m_brainrot->OwnerBase() == &Home()) co_return;
  if (!IsLastOfPlayer(*m_brainrot->OwnerBase())) m_brainrot->Interact(Home(), false);
}

// --- At home ---

bool HeistBot::FindsDoorOpen() {
  CheckBaseOpenService();
  return !m_isBaseLocked && Time::Now() >= m_locksFrom;
}
Routine HeistBot::LockDoor() {
  SetLockAsTargetTask();
  co_await MoveTowardsTask(1);
  if (m_arrived) TurnOnLockTask();
}

bool HeistBot::HasNoRoom() { return Home().IsFull() && FindBrainrotToSellTask(); }
Routine HeistBot::SellWeakest() {
  SetLockAsTargetTask();
  co_await MoveTowardsTask(1);
  // It may have been stolen while the bot walked to the lock.
  const bool isThere = BrainrotTypeCondition(Brainrot_State::InBase) && m_brainrot->OwnerBase() == &Home();
  if (m_arrived && isThere) m_brainrot->Interact(Home(), false);
}

// --- In the yard ---

bool HeistBot::WantsToBuy() {
  return Random::Chance(kToBuy) && !Home().IsFull() && FindBrainrotTask() &&
         BrainrotTypeCondition(Brainrot_State::MovingInConveyor);
}
Routine HeistBot::Buy() {
  SetBrainrotAsTargetTask();
  co_await MoveTowardsTask(kReach);
  if (m_arrived && BrainrotTypeCondition(Brainrot_State::MovingInConveyor)) BuyBrainrotTask();
  // The pause of 1 to 3 seconds also follows a purchase that came to nothing.
  co_await DynamicWaitTask(2, 1);
}

Routine HeistBot::Stroll() {
  const int way = Random::Below(0, 3);
  if (way == 0) {
    co_await MoveInDirectionTask(Random::Between(0.0f, 360.0f), Random::Between(0.5f, 1.2f));
  } else {
    // Behind a locked door this way, too, becomes a walk to a spot in the yard.
    if (way == 1 && !Home().IsLocked())
      FindPlateTask(Random::Below(0, 8));
    else
      FindSpotTask();
    co_await MoveTowardsTask(1.5f);
  }
  co_await DynamicWaitTask(1.25f, 0.75f);
}

// HeistBot::Wake depends on the BotIdleState and the status supplied here, and Home() on the house
// set in that status.
Object& AddHeistBot(const CharacterSettings& settings, BaseManager& house, const std::vector<WeaponTemplate>& weapons) {
  Object& bot = AddThief("Bot " + settings.model, settings);
  auto& mind = PlayByItself<HeistBot, ThiefStateSetup>(bot);
  bot.With<CharacterDebuff>();
  bot.With<BaseAIRespawn>();
  bot.With<BotIdleState>();
  auto& status = bot.Get<CharacterStatus>();
  status.m_base = house;
  status.m_weaponController->DEBUG_START_GAME = weapons;
  mind.SetCharacterStatusTask(status);
  bot.Get<SlapHittable>().m_childHittables.emplace_back(bot.With<LastHitterRecorder>());
  return bot;
}
