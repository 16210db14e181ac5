#pragma once

#include "characters/Slappable.h"
#include "characters/bots/BotBlackboardTimer.h"
#include "characters/bots/NavMeshPathBotState.h"
#include "gameplay/bots/G67_BotAttackState.h"
#include "games/boss_base/SFB_GameController.h"
#include "props/creatures/FetchingBot.h"

// Strolls along the street, has a look at the plates of the nearest house, takes what it finds, and carries it home. On
// the way it slaps others, rather those who carry something; the player only then.
class SFB_Bot : public BotFetchState {
 public:
  enum class MiniState {
    MOVING,
    CHASING_PLAYER,
    MOVING_TO_BOSS_BASE,
    CHECKING_OUT_PLATES,
    GETTING_BRAINROT,
    GOING_HOME
  };

  Ref<NavMeshPathBotState> m_navmeshWalk;
  Ref<G67_BotAttackState> m_attack;         // has its hand
  Bounds m_moveZone;                        // where its strolls begin
  int m_leastMoves = 25, m_mostMoves = 49;  // strolls before it looks for a house
  float m_slapReactionTime = 0.5f;          // seconds until it sees where somebody has gone

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;
  MiniState State() const { return m_currentState; }
  Slappable* FindVictim() const;  // none: nobody is worth it

 private:
  void SwitchTo(MiniState state);
  void Arrive();
  void Stroll();
  void Turn();
  void LookAtPlates();
  void TakeFromPlate();
  void Strike();
  void Follow();
  void PutHandAway();
  void Wait(float seconds);
  bool IsVisiting() const;  // a villain
  bool HasNothing() const;

  MiniState m_currentState = MiniState::MOVING;
  bool m_isNew = true;
  BotBlackboardTimer m_pause;  // it stands
  BotBlackboardTimer m_timer;  // until it tires of a stroll, or looks after whom it chases
  float m_chased = 0;          // seconds
  int m_moves = 0, m_movesBeforeBase = 3;
  int m_movesSinceTurn = 0, m_movesPerTurn = 3;
  float m_turn = 1, m_step = 1;  // to which side it turns, and how far it goes then
  int m_looks = 0;               // at plates
  Ref<SFB_BossBase> m_targetBossBase;
  Ref<SFB_BasePlate> m_currentPlate;
  Ref<Slappable> m_currentPlayer;  // whom it chases
};

CheckpointBotBrain& AddStreetBot(const FetchingBotSettings& settings, const Bounds& strolls);
