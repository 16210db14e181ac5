#pragma once

#include "gameplay/bots/TB_PutBrainrotState.h"
#include "games/kick_a_block/KickBlock_BrainrotDataController.h"
#include "props/creatures/FetchingBot.h"

// Walks to the line beside the kick area and kicks there. After a while a creature comes sliding back over the lawn.
class KickBlock_WaitingLineState : public BotState {
 public:
  Ref<Transform> m_waitingLine;  // anywhere along it
  Ref<KickBlock_BrainrotDataController> DataController;
  Ref<BrainrotCarrier> m_user;
  Ref<ClipPlayer> m_ballAnim;  // its own block dances on this one's child, too
  bool Received = false;

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 private:
  Routine KickAndWait();
  Routine SendOff(Transform& block);
  void Receive();

  Vec3 m_target{0};
  bool m_arrived = false;
  Ref<BrainrotInteract> m_coming;
  RoutineHandle m_waiting;
};

// What a bot is busy with: it strolls, trains now and then, and now and then kicks a block.
class KickBlock_BotBrain : public Component {
 public:
  Ref<BotBrain> StateController;
  Ref<BotWanderZoneState> m_wanderInZone;
  Ref<KickBlock_WaitingLineState> m_kickLuckyBlockAI;
  Ref<TB_PutBrainrotState> m_putBrainrotState;
  Ref<Training_Gear> m_trainingGear;
  Ref<GearController> m_gearController;

 protected:
  void Wake() override;
  void Begin() override;

 private:
  Routine Decide();

  bool m_wantsToKick = false;
  RoutineHandle m_deciding;
};

struct KickBotSettings {
  CharacterSettings character;
  Brainrot_BaseManager& home;
  BoxCollider& strollsIn;
  Transform& waitingLine;
  KickBlock_BrainrotDataController& game;
};
KickBlock_BotBrain& AddKickBot(const KickBotSettings& settings);
