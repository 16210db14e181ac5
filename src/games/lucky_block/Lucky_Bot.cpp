#include "games/lucky_block/Lucky_Bot.h"

#include "characters/DeathStateInitializer.h"
#include "characters/gear/GearTemplate.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "props/Creatures.h"

namespace {

constexpr float kChoosesAnew = 5, kWaits = 3;  // seconds
constexpr int kSwings = 15;                    // in one go,
constexpr float kSwingsEvery = 1;              // seconds apart
constexpr float kArmsLength = 2.5f;
constexpr float kTurnSharpness = 3;

}  // namespace

void Lucky_BotBlockState::OnEnter() {
  BotState::OnEnter();
  m_targetInteract = nullptr;
  m_miniState = MiniState::MOVING;
  m_currentDestination = m_waitingLine->Position();
  m_targetZone = Random::Between(0, 7);
  WentHome = false;
}

void Lucky_BotBlockState::ForgetBrainrot(const PlinthBaseBrainrot& creature) {
  if (m_targetInteract && m_targetInteract->m_brainrot == &creature) m_targetInteract = nullptr;
}

void Lucky_BotBlockState::OnTick(float dt) {
  if (m_miniState == MiniState::GOING_HOME && !m_targetInteract) Choose();
  const bool mines = m_miniState == MiniState::PICKAXING;
  if ((mines || m_miniState == MiniState::WAITING) && (m_currentCountdown += dt) >= (mines ? kChoosesAnew : kWaits)) {
    m_currentCountdown = 0;
    Choose();
  }
  if (IsNear(m_currentDestination, 0.5f, 10))
    Arrive();
  else
    UpdateJumpInput();
}

void Lucky_BotBlockState::Choose() {
  const auto& lying = Lucky_BrainrotController::Here().m_activeBrainrots;
  const auto wanted =
      std::ranges::find_if(lying, [this](const auto& creature) { return creature->Data->RarityOrder != m_targetZone; });
  if (wanted != lying.end()) {
    m_thisUser->m_gearController->UnequipAll();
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
      m_mining.Stop();
      m_mining = Start(Mine());
      break;
    case MiniState::GETTING_BRAINROT:
      if (!TakeTarget()) Choose();
      break;
    case MiniState::MOVING: Choose(); break;
    case MiniState::GOING_HOME: WentHome = true; break;
    case MiniState::WAITING:
    case MiniState::PICKAXING: break;
  }
}

// It may have gone in the meantime, and live elsewhere as another one.
bool Lucky_BotBlockState::TakeTarget() {
  const Ref<BrainrotInteract> target = m_targetInteract;
  if (!target || !Lucky_BrainrotController::Here().IsActive(*target->m_brainrot)) m_targetInteract = nullptr;
  if (!m_targetInteract || FlatDistance(target->Position(), Position()) > kArmsLength ||
      !target->TryTake(m_thisUser->UserId))
    return false;
  blockInteract = nullptr;
  m_currentDestination = m_home->Position();
  m_miniState = MiniState::GOING_HOME;
  return true;
}

// Goes on while the bot already runs for something else, and ends by itself.
Routine Lucky_BotBlockState::Mine() {
  if (!blockInteract) co_return;
  CharacterMotor& motor = *m_blackboard->Motor;
  const Quat towards = LookRotation(Flat(blockInteract->Position() - Position()));
  while (Angle(motor.Rotation(), towards) > 3) {
    motor.SetRotation(Slerp(motor.Rotation(), towards, std::min(kTurnSharpness * Time::Delta() * 3, 1.0f)),
                      Drawn::Smoothly);
    co_await NextFrame();
  }
  for (int swings = 0; swings < kSwings && blockInteract && !blockInteract->IsBroken(); ++swings) {
    if (m_currentPickaxe->IsEquipped()) m_currentPickaxe->Use();
    co_await Seconds(kSwingsEvery);
  }
  StopMining();
}

void Lucky_BotBlockState::StopMining() {
  blockInteract = nullptr;
  if (m_miniState == MiniState::PICKAXING) m_miniState = MiniState::WAITING;  // else it has better things to do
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
  const Vec3 point = Random::InBox((*Random::Pick(m_zone))->WorldBounds());
  m_target = {point.x, m_target.y, point.z};
  SetMoveDirection(kZero);
  m_waitComponent.StartCountdown(Random::Between(0.25f, 10.0f));
  ++m_moveTimes;
}

// --- A whole bot ---

namespace {

// Its tools, as soon as it has hands.
class LuckyBotTools : public Component {
 protected:
  void Begin() override {
    auto& gears = *Get<BrainrotCarrier>().m_gearController;
    auto& pickaxe = static_cast<Lucky_Pickaxe&>(GearTemplate("pickaxe").Make(gears));
    GearBase& hand = GearTemplate("slap_hand").Make(gears);
    pickaxe.OnSetup();
    hand.OnSetup();
    Get<Lucky_BotBlockState>().m_currentPickaxe = pickaxe;
    auto& attack = Get<G67_BotAttackState>();
    attack.m_gearController = gears;
    attack.slapGear = hand;
  }
};

}  // namespace

CheckpointBotBrain& AddLuckyBot(const LuckyBotSettings& settings) {
  Object& character = AddCharacter("Bot " + settings.character.model, settings.character);
  character.SetTag(kBotTag);
  character.With<PlinthBrain>();
  character.With<Slappable>();
  character.With<Ragdoll>();
  character.With<RagdollState>();
  character.With<DeathStateInitializer>();
  auto& carrier = AddCarrier<Lucky_BrainrotCarrier>(character, settings.home, 1);
  character.With<Lucky_BotInteractUser>();
  character.With<LuckyBotTools>();

  auto& fetch = character.With<Lucky_BotBlockState>();
  fetch.m_blocks = settings.blocks;
  fetch.m_thisUser = carrier;
  auto& stroll = character.With<BotWanderZoneState>();
  stroll.SetFastMode(false);
  {
    const Inside home(settings.home);
    fetch.m_home = AddObject("Bot's place", {.at = {0, 0, 3.5f}}).transform();
  }
  fetch.m_waitingLine = AddObject("Lookout", {.at = settings.waitingLine}).transform();
  const Inside lookout(fetch.m_waitingLine->object());
  auto& zone = Add<BoxCollider>("Strolls here");
  zone.SetSize({8, 1, 4});
  zone.SetTrigger();
  stroll.m_zone = zone;

  auto& brain = character.With<CheckpointBotBrain>();
  brain.StateController = character.With<BotBrain>();
  brain.StateController->m_currentState = fetch;
  brain.getBrainrotState = fetch;
  brain.putBrainrotState = character.With<TB_PutBrainrotState>();
  brain.doNothing = character.With<BotIdleState>();
  brain.wanderInZone = stroll;
  brain.attackState = character.With<G67_BotAttackState>();
  brain.user = carrier;
  brain.deathToggler = character.Get<KillableFlag>();
  brain.deathState = character.Get<DeadMovementState>();
  brain.slappable = character.Get<Slappable>();
  return brain;
}
