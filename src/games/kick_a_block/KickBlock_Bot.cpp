/*
 * Plays a neighbour who strolls, lifts barbells, kicks blocks and brings creatures home. The brain
 * goes round three states by their flags: Decide sets m_wantsToKick, the waiting line sets
 * Received once its creature is there, and putting it down ends with Done. A bot's kick is a show:
 * its block flies out of sight, and a creature from a randomly chosen field comes in, whatever
 * barbell he trained with. AddKickBot makes the parts and connects them.
 */
#include "games/kick_a_block/KickBlock_Bot.h"

#include "engine/maths/Random.h"
#include "engine/time/Tween.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "games/kick_a_block/KickBlockZone.h"

// --- At the line ---

void KickBlock_WaitingLineState::OnEnter() {
  BotState::OnEnter();
  // Keeps the bot's own x, so that several can kick side by side on one line.
  m_target = {Position().x, m_waitingLine->Position().y, m_waitingLine->Position().z};
  // Received has to be cleared, or the brain would leave this state at once on the next visit.
  m_arrived = Received = false;
}

void KickBlock_WaitingLineState::OnTick(float /*dt*/) {
  if (m_arrived) return;
  if (!IsNear(m_target, 1, 1000)) return UpdateJumpInput();
  m_arrived = true;
  m_waiting = Start(KickAndWait());
}

void KickBlock_WaitingLineState::OnExit() {
  m_waiting.Stop();
  m_ballAnim->object().SetActive(false);
  // A creature still on its way is given back. Receive clears m_coming, so one that has arrived
  // isn't returned a second time.
  if (m_coming) Brainrot_Pool::Instance->Return(*m_coming->m_brainrot);
  m_coming = nullptr;
}

Routine KickBlock_WaitingLineState::KickAndWait() {
  SetMoveDirection(kZero);
  m_blackboard->Motor->SetRotation(Yaw(180));
  m_blackboard->Animator.FadeTo("kick");
  m_ballAnim->transform().Place(Position(), Yaw(180));
  m_ballAnim->object().SetActive(true);
  m_ballAnim->Restart();
  co_await Seconds(KickBlock_BrainrotDataController::kRunUp);
  // Not awaited: the block flies while the wait goes on. Taking off the run-up below makes it 6 to
  // 9 seconds from the start of the clip.
  Start(SendOff(m_ballAnim->object().Child(0).Child(0).transform()));
  co_await Seconds(static_cast<float>(Random::Between(6, 9)) - KickBlock_BrainrotDataController::kRunUp);

  const auto& zones = KickBlockZone::All();
  // Begins at 1, because the near edge is read from the field before.
  const auto zone = static_cast<std::size_t>(Random::Below(1, static_cast<int>(zones.size())));
  auto& creatures = *DataController->Controller;
  const CollectibleRarityEnum rarity = creatures.BrainrotDataSO->m_rarityWeights[zone].RarityWeight.m_rarity->m_enum;
  m_coming = creatures.SpawnRandomOfRarityWithMutation(rarity, DataController->PickBotMutation());
  Transform& creature = m_coming->transform();
  const float x = Position().x;
  creature.Place({x, 0, Random::Between(zones[zone].m_zPos, zones[zone - 1].m_zPos)}, kNoRotation);
  co_await Tween(creature).MoveTo({x, 0, KickBlockZone::kStart}).For(Random::Between(6.0f, 20.0f)).Ease(Ease::Linear);
  co_await Tween(creature).MoveTo(Position()).For(0.5f);
  Receive();
}

// Somewhere far out it is lost from sight.
Routine KickBlock_WaitingLineState::SendOff(Transform& block) {
  const Vec3 from = block.Position(), to = from - kForward * Random::Between(60.0f, 140.0f);
  co_await Tween(*this, 0, 1, [&](float share) { block.SetPosition(OnArc(from, to, 22, share)); })
      .For(2.5f)
      .Ease(Ease::Linear);
  m_ballAnim->object().SetActive(false);
  // Back to the ball once it is hidden, ready for the next kick.
  block.SetLocalPosition(kZero);
}

void KickBlock_WaitingLineState::Receive() {
  const Ref<BrainrotInteract> creature = std::exchange(m_coming, nullptr);
  Received = true;
  if (m_user->CarryBrainrot(*creature))
    m_user->DeliverCarried();
  else
    Brainrot_Pool::Instance->Return(*creature->m_brainrot);
}

// --- Its mind ---

void KickBlock_BotBrain::Wake() {
  m_trainingGear->m_trainingState->AddTransitions({Get<PlinthNormalMovementState>()});
  // AddKickBot sets m_user only after it has added the brain, so Wake has to come later than that.
  m_putBrainrotState->m_manager = m_putBrainrotState->m_user->m_owningBase;
  // Each stroll starts afresh: with m_wantsToKick still set, he would go straight back to the
  // line.
  m_wanderInZone->OnActiveChanged = [this](bool active) {
    if (!active) return;
    m_wantsToKick = false;
    m_deciding.Stop();
    m_deciding = Start(Decide());
  };
  StateController->AddTransition(*m_wanderInZone, *m_kickLuckyBlockAI, [this] { return m_wantsToKick; });
  StateController->AddTransition(*m_kickLuckyBlockAI, *m_putBrainrotState,
                                 [this] { return m_kickLuckyBlockAI->Received; });
  StateController->AddTransition(*m_putBrainrotState, *m_wanderInZone, [this] { return m_putBrainrotState->Done; });
}

void KickBlock_BotBrain::Begin() {
  m_gearController->Attach(*m_trainingGear);
  m_trainingGear->SetData(*Random::Pick(Training_Gear::All()->pickaxeData));
}

// Each round waits 3 to 14 seconds, then has an even chance to end in a kick; otherwise he trains
// for 15 to 44 seconds. m_wantsToKick is set only after the loop, when the barbell has been put
// away.
Routine KickBlock_BotBrain::Decide() {
  while (true) {
    co_await Seconds(static_cast<float>(Random::Between(3, 14)));
    if (Random::Chance(0.5f)) break;
    if (m_trainingGear->IsEquipped()) continue;
    while (!Get<CharacterMotor>().Ground().any) co_await NextFrame();  // he'd hang there
    m_gearController->UnequipAll();
    m_gearController->Equip(*m_trainingGear);
    co_await Seconds(static_cast<float>(Random::Between(15, 44)));
    m_gearController->UnequipAll();
  }
  m_wantsToKick = true;
}

// --- A whole bot ---

KickBlock_BotBrain& AddKickBot(const KickBotSettings& settings) {
  const Building building;
  auto& stroll = AddBot<BotWanderZoneState, DeathStateInitializer>(settings.character);
  stroll.SetFastMode(true);
  stroll.m_zone = settings.strollsIn;
  Object& character = stroll.object();
  LetIgnoreLadders(character);
  auto& training = character.With<TrainingState>();
  auto& carrier = AddCarrier(character, settings.home);
  auto& kicks = character.With<KickBlock_WaitingLineState>();
  kicks.m_waitingLine = settings.waitingLine;
  kicks.DataController = settings.game;
  kicks.m_user = carrier;
  auto& stage = Add<ClipPlayer>("Bot's run-up");
  stage.Use("block-kick");
  // Stays hidden until KickAndWait shows it.
  stage.object().SetActive(false);
  kicks.m_ballAnim = stage;
  {
    // SendOff finds the block as Child(0).Child(0) of the stage, so this nesting has to stay: the
    // ball first, and the block below it.
    const Inside onStage(stage);
    const Inside ball(AddObject("ball"));
    const Inside block(AddObject("Bot's block"));
    Add<MeshRenderer>("Seen", {.at = {0, 0.4f, 0}}).Show(Model::Named(KickBlockZone::All()[0].block).GetMesh());
  }

  auto& brain = character.With<KickBlock_BotBrain>();
  brain.StateController = character.Get<BotBrain>();
  brain.m_wanderInZone = stroll;
  brain.m_kickLuckyBlockAI = kicks;
  brain.m_putBrainrotState = character.With<TB_PutBrainrotState>();
  brain.m_putBrainrotState->m_user = carrier;
  brain.m_gearController = carrier.m_gearController;
  {
    const Inside gears(*carrier.m_gearController);
    brain.m_trainingGear = Add<Training_Gear>("Bar", {});
  }
  brain.m_trainingGear->m_trainingState = training;
  return brain;
}
