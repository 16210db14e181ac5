/*
 * Drives a bot of the street through a handful of states. SwitchTo sets up a state and its goal,
 * OnTick watches for what ends it early and moves the walk, and Arrive decides what comes next
 * once the goal is reached. Strolls lead to a house; there it either chases a victim or looks at
 * plates, takes a creature and carries it home. What fails or is broken off leads back to
 * strolling.
 */
#include "games/boss_base/SFB_Bot.h"

#include "characters/ComponentRegistry.h"
#include "characters/bots/BotStateUtil.h"
#include "characters/bots/WaypointUtil.h"
#include "core/lessons/TutorialProgress.h"

namespace {

constexpr float kStrollsFor = 20;  // seconds, at most, to one point
constexpr int kFirstLooks = 2;     // at plates, before it takes something
constexpr float kBeforePlate = 1.4f;
constexpr float kPatience = 9;                                // seconds that it runs after somebody
// Compared with squared distances, so these reach 20 and 10 metres.
constexpr float kFarCarrier = 400, kFar = 100, kWorth = 500;  // squared metres
constexpr float kSlaps = 2, kHasMoved = 6;                    // the same
constexpr float kArmsLength = 2.5f;

// The player has enemies only once he has learned the game, and something that can be lost. Others have peace at home.
bool IsLeftInPeace(const BrainrotCarrier& who, bool carries) {
  if (who.IsPlayer()) return !carries || !TutorialProgress::IsFinished();
  constexpr float kAround = 12, kMiddle = 11;
  // Home is a circle of 12 metres around a point 11 metres along the base's own forward axis, so
  // it turns with the base. Carriers other than the player need an m_owningBase here.
  const Vec3 home = who.m_owningBase->transform().ToWorld({0, 0, kMiddle});
  return !carries && FlatDistance(who.Position(), home) < kAround;
}

}  // namespace

void SFB_Bot::OnEnter() {
  BotFetchState::OnEnter();
  // A pause left over from last time would keep it standing.
  m_pause = {};
  m_movesBeforeBase = Random::Between(m_leastMoves, m_mostMoves);
  // Only the first time does it go straight to a house; later it strolls first.
  SwitchTo(std::exchange(m_isNew, false) ? MiniState::MOVING_TO_BOSS_BASE : MiniState::MOVING);
}

void SFB_Bot::OnExit() {
  PutHandAway();
  BotFetchState::OnExit();
}

void SFB_Bot::SwitchTo(MiniState state) {
  m_timer = {};
  m_currentState = state;
  // CHECKING_OUT_PLATES names no goal, so it keeps the one just reached, and the next Arrive leads
  // to LookAtPlates.
  Vec3 goal = m_navmeshWalk->m_currentDestination;
  switch (state) {
    case MiniState::MOVING:
      m_movesSinceTurn = 0;
      m_movesPerTurn = Random::Between(3, 7);
      m_turn = Random::Sign();
      m_timer.StartCountdown(kStrollsFor);
      After(0.5f, &SFB_Bot::PutHandAway);  // whether it has hit somebody or not
      goal = Random::InBox(m_moveZone);
      break;
    case MiniState::MOVING_TO_BOSS_BASE:
      m_targetBossBase = SFB_GameController::Instance->NearestBase(Position());
      goal = m_targetBossBase->Position();
      break;
    case MiniState::CHASING_PLAYER:
      m_chased = 0;
      m_thisUser->m_gearController->UnequipAll();
      m_thisUser->m_gearController->Equip(*m_attack->slapGear);
      m_timer.StartCountdown(m_slapReactionTime);
      goal = m_currentPlayer->Position();
      break;
    case MiniState::CHECKING_OUT_PLATES: m_looks = 0; break;
    case MiniState::GETTING_BRAINROT: goal = m_currentPlate->Position(); break;
    case MiniState::GOING_HOME: goal = m_home->Position(); break;
  }
  m_navmeshWalk->SetDestination(goal);
}

void SFB_Bot::OnTick(float dt) {
  // While it stands, m_timer stands too: a rest takes nothing from the time for a stroll.
  if (m_pause.IsRunning) return m_pause.Tick(dt);
  m_timer.Tick(dt);
  if (m_currentState == MiniState::MOVING && !m_timer.IsRunning) SwitchTo(MiniState::MOVING_TO_BOSS_BASE);
  if (m_currentState == MiniState::CHASING_PLAYER) {
    // Must come before Follow and Arrive, which use m_currentPlayer without asking whether he is
    // still there.
    if ((m_chased += dt) > kPatience || !m_currentPlayer) return SwitchTo(MiniState::MOVING);
    if (!m_timer.IsRunning) Follow();
  }
  // It has lost its creature on the way, and without one there is no reason to arrive.
  if (m_currentState == MiniState::GOING_HOME && HasNothing()) return SwitchTo(MiniState::MOVING);
  if (IsVisiting() && !m_targetBossBase->object().Active()) return SwitchTo(MiniState::MOVING);  // it has closed
  m_navmeshWalk->OnTick(dt);
  if (m_navmeshWalk->IsCompleted) Arrive();
}

// The states that need the house in m_targetBossBase. The first of them sets it, so OnTick may ask
// it whether it is still open.
bool SFB_Bot::IsVisiting() const {
  using enum MiniState;
  return m_currentState == MOVING_TO_BOSS_BASE || m_currentState == CHECKING_OUT_PLATES ||
         m_currentState == GETTING_BRAINROT;
}

bool SFB_Bot::HasNothing() const {
  return m_thisUser->m_stackedCarrierGear->m_brainrots.empty() && m_thisUser->m_currentHoldingBrainrots.empty();
}

void SFB_Bot::Wait(float seconds) {
  m_pause.StartCountdown(seconds);
  m_navmeshWalk->Stand();
}

void SFB_Bot::Arrive() {
  switch (m_currentState) {
    case MiniState::MOVING: return Stroll();
    case MiniState::MOVING_TO_BOSS_BASE:
      m_currentPlayer = FindVictim();
      return SwitchTo(m_currentPlayer ? MiniState::CHASING_PLAYER : MiniState::CHECKING_OUT_PLATES);
    case MiniState::CHASING_PLAYER:
      // The reach is squared too: about 1.4 metres, with height counted. If the victim has moved
      // on, the chase gets a new goal.
      return SquaredLength(m_currentPlayer->Position() - Position()) <= kSlaps ? Strike() : Follow();
    case MiniState::CHECKING_OUT_PLATES: return LookAtPlates();
    case MiniState::GETTING_BRAINROT: return TakeFromPlate();
    case MiniState::GOING_HOME:
      m_navmeshWalk->Stand();
      WentHome = true;
      return;
  }
}

// --- Strolling ---

void SFB_Bot::Stroll() {
  ++m_movesSinceTurn;
  // Counts over several turns, and over chases in between, until the number drawn in OnEnter is
  // reached. m_movesSinceTurn, on the other hand, begins anew with each return to MOVING.
  if (++m_moves >= m_movesBeforeBase) {
    m_moves = 0;
    return SwitchTo(MiniState::MOVING_TO_BOSS_BASE);
  }
  if (m_movesSinceTurn >= m_movesPerTurn) {
    m_currentPlayer = FindVictim();
    if (m_currentPlayer) return SwitchTo(MiniState::CHASING_PLAYER);
    Turn();
  }
  // Between two turns it bends to the same side each time, by 25 degrees or more, so its way
  // curls; Turn changes the side.
  const float side = m_turn * static_cast<float>(Random::Between(25, 125));
  const Vec3 next = Position() + Yaw(side) * m_blackboard->Motor->Forward() * m_step;
  // A step that would leave the walkable ground is replaced by a point in the zone, which brings
  // it back.
  m_navmeshWalk->SetDestination(BotStateUtil::IsOnNavMesh(next) ? next : Random::InBox(m_moveZone));
  m_timer.StartCountdown(kStrollsFor);
}

void SFB_Bot::Turn() {
  m_movesSinceTurn = 0;
  m_movesPerTurn = Random::Between(3, 7);
  m_turn = -m_turn;
  m_step = WaypointUtil::RandomOffset(4, 6, 12, 15);
  // Stroll sets the next goal after this, so it knows where to go when the rest is over.
  Wait(WaypointUtil::RandomOffset(0, 0.2f, 3, 6));
}

// --- Stealing ---

void SFB_Bot::LookAtPlates() {
  const SFB_BossBase& house = *m_targetBossBase;
  // The first two calls send it to a random plate and let it wait there; the third one chooses.
  if (++m_looks <= kFirstLooks) {
    const Transform& plate = (*Random::Pick(house.m_plates))->transform();
    m_navmeshWalk->SetDestination(plate.Position() + plate.Forward() * kBeforePlate);
    return Wait(WaypointUtil::RandomOffset(1, 3, 8, 10));
  }
  m_currentPlate = house.FreePlate();
  SwitchTo(m_currentPlate ? MiniState::GETTING_BRAINROT : MiniState::MOVING);
}

void SFB_Bot::TakeFromPlate() {
  const bool near = FlatDistance(m_currentPlate->Position(), Position()) <= kArmsLength;
  // Distance is asked first, because Take already moves the creature. If somebody else was
  // quicker, Take returns false and it strolls on.
  SwitchTo(near && m_currentPlate->Take(m_thisUser->UserId) ? MiniState::GOING_HOME : MiniState::MOVING);
}

// --- Slapping ---

Slappable* SFB_Bot::FindVictim() const {
  Slappable* best = nullptr;
  float most = 0;
  for (const Ref<Slappable>& other : ComponentRegistry::Slappables()) {
    if (!other || &other->object() == &object() || !other->object().Active()) continue;
    const auto* carrier = other->Find<BrainrotCarrier>();
    // What can be slapped but is no BrainrotCarrier counts as empty-handed, and is not left in
    // peace.
    const bool carries = carrier && carrier->m_stackedCarrierGear->IsEquipped();
    if (carrier && IsLeftInPeace(*carrier, carries)) continue;
    const float distance = SquaredLength(other->Position() - Position());
    // Carrying counts double: a carrier at 15 metres is worth (500 - 225) * 2 = 550, more than
    // somebody empty-handed at 5 metres with 475.
    const float worth = (kWorth - distance) * (carries ? 2.0f : 1.0f);
    if (distance > (carries ? kFarCarrier : kFar) || worth <= most) continue;
    most = worth;
    best = other.Get();
  }
  return best;
}

void SFB_Bot::Follow() {
  m_timer.StartCountdown(m_slapReactionTime);
  const Vec3 there = m_currentPlayer->Position();
  // A new path is sought only when the old goal is reached or the victim is more than about 2.4
  // metres from it. Smaller moves leave the path as it is.
  if (m_navmeshWalk->IsCompleted || SquaredLength(there - m_navmeshWalk->m_currentDestination) > kHasMoved)
    m_navmeshWalk->SetDestination(there);
}

void SFB_Bot::Strike() {
  m_thisUser->m_gearController->UseAll();
  if (Random::Chance(0.3f)) m_navmeshWalk->Stand();
  // The hand is still out here; MOVING puts it away half a second later.
  SwitchTo(MiniState::MOVING);
}

void SFB_Bot::PutHandAway() {
  // Asks for the slap gear first, since UnequipAll is not limited to it and this also runs with a
  // delay, when the bot may hold something else.
  if (m_attack->slapGear && m_attack->slapGear->IsEquipped()) m_thisUser->m_gearController->UnequipAll();
}

// --- A whole bot ---

CheckpointBotBrain& AddStreetBot(const FetchingBotSettings& settings, const Bounds& strolls) {
  auto& brain = AddFetchingBot<SFB_Bot>(settings);
  auto& fetch = brain.Get<SFB_Bot>();
  // SwitchTo and PutHandAway use the walk and the attack state unchecked, so both must be set
  // before the bot enters or leaves this state.
  fetch.m_navmeshWalk = brain.With<NavMeshPathBotState>();
  fetch.m_navmeshWalk->m_jumps = false;
  fetch.m_attack = brain.attackState;
  fetch.m_moveZone = strolls;
  brain.m_hasMoods = true;
  brain.m_wandersAgain = true;
  brain.m_attacks = false;  // it slaps on its way
  return brain;
}
