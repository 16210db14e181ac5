#pragma once

#include "games/lucky_block/Lucky_BlockManager.h"
#include "games/lucky_block/Lucky_Carrying.h"
#include "games/lucky_block/Lucky_Pickaxe.h"
#include "props/creatures/FetchingBot.h"

// How a bot gets hold of a creature: it runs for one that lies about, or breaks blocks until one does, and brings it
// home.
class Lucky_BotBlockState : public BotFetchState {
 public:
  enum class MiniState { MOVING, WAITING, PICKAXE, PICKAXING, GETTING_BRAINROT, GOING_HOME };

  Ref<Lucky_BlockManager> m_blocks;
  Ref<Lucky_Pickaxe> m_currentPickaxe;

  void OnEnter() override;
  void OnTick(float dt) override;
  bool IsNear(Vec3 target, float maxHorizontal, float maxVertical) override;  // goes round what keeps it off
  MiniState State() const { return m_miniState; }
  void ForgetBrainrot(const PlinthBaseBrainrot& creature);

 private:
  void Choose();
  void Arrive();
  void CarryHome();
  Routine Mine();

  int m_targetZone = 0;  // a tier that it doesn't care for this time
  Ref<Lucky_Block> blockInteract;
  MiniState m_miniState = MiniState::MOVING;
  float m_currentCountdown = 0;  // seconds since it chose
  RoutineHandle m_mining;

  Vec3 m_goal{0};                         // where it was steered last,
  float m_nearest = 0;                    // how near it has come to that,
  double m_nearerAt = 0;                  // and when
  float m_aside = 90, m_asideFor = 0.5f;  // degrees and seconds of its next way round
};

class Lucky_BotInteractUser : public Lucky_InteractUser {
 protected:
  void Expired(PlinthBaseBrainrot& creature) override { Get<Lucky_BotBlockState>().ForgetBrainrot(creature); }
};

// Strolls from one random point of its zones to another.
class Lucky_BotWanderState : public BotState {
 public:
  std::vector<Ref<BoxCollider>> m_zone;

  void OnEnter() override;
  void OnTick(float dt) override;
  bool HasMovedAtLeast(int count) const { return m_moveTimes >= count; }

 private:
  void PickNextPoint();

  BotBlackboardTimer m_waitComponent;
  int m_moveTimes = 0;
  Vec3 m_target{0};
};

CheckpointBotBrain& AddLuckyBot(const FetchingBotSettings& settings, Lucky_BlockManager& blocks);
