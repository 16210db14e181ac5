/*
 * Drives the bots of this game: fetching creatures, mining for them and strolling. In
 * Lucky_BotBlockState, Choose sets a destination and a mini state, OnTick watches whether the bot
 * has got there, and Arrive does what the state calls for, such as taking the creature or starting
 * Mine. Mine is a routine that runs beside the ticks; they share blockInteract and m_miniState,
 * through which either side learns that plans have changed. AddLuckyBot puts the parts together.
 */
#include "games/lucky_block/Lucky_Bot.h"

#include "characters/gear/GearTemplate.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/lucky_block/Lucky_BrainrotController.h"

namespace {

constexpr float kChoosesAnew = 5, kWaits = 3;  // seconds
constexpr int kSwings = 15;                    // in one go,
constexpr float kSwingsEvery = 1;              // seconds apart
constexpr float kTurnSharpness = 3;

}  // namespace

void Lucky_BotBlockState::OnEnter() {
  BotFetchState::OnEnter();
  m_miniState = MiniState::MOVING;
  m_currentDestination = m_waitingLine->Position();
  m_targetZone = Random::Between(0, 7);
}

void Lucky_BotBlockState::ForgetBrainrot(const PlinthBaseBrainrot& creature) {
  if (m_targetInteract && m_targetInteract->m_brainrot == &creature) m_targetInteract = nullptr;
}

void Lucky_BotBlockState::OnTick(float dt) {
  // An expired creature clears the target through ForgetBrainrot, which leaves nothing to carry
  // home.
  if (m_miniState == MiniState::GOING_HOME && !m_targetInteract) Choose();
  const bool mines = m_miniState == MiniState::PICKAXING;
  // The && keeps the count from growing in other states. A mining bot chooses anew after 5
  // seconds, a waiting one after 3.
  if ((mines || m_miniState == MiniState::WAITING) && (m_currentCountdown += dt) >= (mines ? kChoosesAnew : kWaits)) {
    m_currentCountdown = 0;
    Choose();
  }
  if (IsNear(m_currentDestination, 0.5f, 10))
    Arrive();
  else
    UpdateJumpInput();
}

// Besides testing the distance, this steers round obstacles, so it has to be called steadily.
// After 2 seconds without coming 0.3 nearer, the bot goes sideways for m_asideFor, then the watch
// starts afresh with the other side next. If it last gained at second 10 and m_asideFor is 0.5, it
// sidesteps at 12.2 and starts over at 12.6, with m_aside turned from 90 to -90.
bool Lucky_BotBlockState::IsNear(Vec3 target, float maxHorizontal, float maxVertical) {
  constexpr float kNearer = 0.3f, kPatience = 2;
  const float distance = FlatDistance(target, Position());
  const double now = Time::Now();
  if (target != std::exchange(m_goal, target) || distance < m_nearest - kNearer) {
    m_nearest = distance;
    m_nearerAt = now;
  }
  if (BotFetchState::IsNear(target, maxHorizontal, maxVertical)) return true;
  const double aside = now - m_nearerAt - kPatience;
  if (aside > m_asideFor) {
    m_nearest = distance;
    m_nearerAt = now;
    m_asideFor = Random::Between(0.3f, 0.9f);
    m_aside = -m_aside;
  } else if (aside > 0) {
    SetMoveDirection(Yaw(m_aside) * (target - Position()));
  }
  return false;
}

// A beginner's find is left to him.
void Lucky_BotBlockState::Choose() {
  const auto& lying = Lucky_BrainrotController::Here().m_activeBrainrots;
  const bool isTaught = !Lucky_DataController::IsTutorialDone();
  const auto wanted = std::ranges::find_if(lying, [this, isTaught](const auto& creature) {
    return creature->Data->RarityOrder != m_targetZone && !(isTaught && creature->OwnerId == 0);
  });
  if (wanted != lying.end()) {
    m_thisUser->m_gearController->UnequipAll();
    // Letting go of the block also ends Mine's swings at its next check.
    blockInteract = nullptr;
    m_currentDestination = (*wanted)->Position();
    m_targetInteract = (*wanted)->m_interactComponent;
    m_miniState = MiniState::GETTING_BRAINROT;
    return;
  }
  blockInteract = m_blocks->PickBotTarget();
  if (blockInteract) m_currentDestination = blockInteract->GetMiningPosition();
  m_miniState = blockInteract ? MiniState::PICKAXE : MiniState::WAITING;
}

void Lucky_BotBlockState::Arrive() {
  SetMoveDirection(kZero);
  switch (m_miniState) {
    case MiniState::PICKAXE:
      m_miniState = MiniState::PICKAXING;
      m_thisUser->m_gearController->Unequip(m_currentPickaxe->EquipSlot);
      m_thisUser->m_gearController->Equip(*m_currentPickaxe);
      // The last Mine may still be waiting between two swings, and two at once would both use the
      // pickaxe.
      m_mining.Stop();
      m_mining = Start(Mine());
      break;
    case MiniState::GETTING_BRAINROT: TakeTarget() ? CarryHome() : Choose(); break;
    case MiniState::MOVING: Choose(); break;
    case MiniState::GOING_HOME: WentHome = true; break;
    case MiniState::WAITING:
    case MiniState::PICKAXING: break;
  }
}

void Lucky_BotBlockState::CarryHome() {
  blockInteract = nullptr;
  m_currentDestination = m_home->Position();
  m_miniState = MiniState::GOING_HOME;
}

// Goes on while the bot already runs for something else, and ends by itself.
Routine Lucky_BotBlockState::Mine() {
  if (!blockInteract) co_return;
  CharacterMotor& motor = *m_blackboard->Motor;
  const Quat towards = LookRotation(Flat(blockInteract->Position() - Position()));
  while (Angle(motor.Rotation(), towards) > 3) {
    // Turns by a share of what is left: a frame of 0.02 seconds gives 0.18. The cap at 1 keeps a
    // long frame from turning past the block.
    motor.SetRotation(Slerp(motor.Rotation(), towards, std::min(kTurnSharpness * Time::Delta() * 3, 1.0f)),
                      Drawn::Smoothly);
    co_await NextFrame();
  }
  // During the second after a swing the block may break, vanish or be given up, hence the fresh
  // checks.
  for (int swings = 0; swings < kSwings && blockInteract && !blockInteract->IsBroken(); ++swings) {
    if (m_currentPickaxe->IsEquipped()) m_currentPickaxe->Use();
    co_await Seconds(kSwingsEvery);
  }
  // Choose may have set a new block meanwhile, which the lines below would wipe out.
  if (m_miniState != MiniState::PICKAXING) co_return;  // it has better things to do
  blockInteract = nullptr;
  m_miniState = MiniState::WAITING;
}

// --- Strolling ---

void Lucky_BotWanderState::OnEnter() {
  BotState::OnEnter();
  m_moveTimes = 0;
  PickNextPoint();
}

void Lucky_BotWanderState::OnTick(float dt) {
  m_waitComponent.Tick(dt);
  if (m_waitComponent.IsRunning) return;
  if (IsNear(m_target, 1, 100)) PickNextPoint();
  UpdateJumpInput();
}

void Lucky_BotWanderState::PickNextPoint() {
  // At least one zone must be set. The target's height stays 0, its first value, so OnTick needs
  // its wide vertical allowance.
  const Vec3 point = Random::InBox((*Random::Pick(m_zone))->WorldBounds());
  m_target = {point.x, m_target.y, point.z};
  SetMoveDirection(kZero);
  m_waitComponent.StartCountdown(Random::Between(0.25f, 10.0f));
  ++m_moveTimes;
}

// --- A whole bot ---

namespace {

// Its tool, as soon as it has hands.
class LuckyBotPickaxe : public Component {
 protected:
  void Begin() override {
    GearBase& pickaxe = GearTemplate("pickaxe").Make(*Get<BrainrotCarrier>().m_gearController);
    pickaxe.OnSetup();
    // The cast relies on the template making a Lucky_Pickaxe.
    Get<Lucky_BotBlockState>().m_currentPickaxe = static_cast<Lucky_Pickaxe&>(pickaxe);
  }
};

}  // namespace

CheckpointBotBrain& AddLuckyBot(const FetchingBotSettings& settings, Lucky_BlockManager& blocks) {
  auto& brain = AddFetchingBot<Lucky_BotBlockState, Lucky_BrainrotCarrier>(settings);
  brain.Get<Lucky_BotBlockState>().m_blocks = blocks;
  brain.m_mayAttack = [](const Transform& target) {
    return Lucky_DataController::IsTutorialDone() || !target.object().HasTag(kPlayerTag);
  };
  brain.With<Lucky_BotInteractUser>();
  brain.With<LuckyBotPickaxe>();
  return brain;
}
