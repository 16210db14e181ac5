#pragma once

#include "characters/bots/BotState.h"
#include "characters/moving/PlinthStateController.h"
#include "characters/moving/PlinthStateMachine.h"

// Runs the states of a bot, which steer the movement states of the same character.
class BotMachine : public PlinthStateMachine<BotState> {
 public:
  Ref<PlinthBrain> m_brain;  // none: those on the object
  Ref<PlinthStateController> m_movementStateController;

 protected:
  void Equip(BotState& state);
  void Advance(float dt);
};

// Decides what a bot is busy with.
class BotBrain : public BotMachine {
 protected:
  void Begin() override;
  void Frame() override;
};

// The same within one state of a bot, which keeps it going.
class BotStateMachine : public BotMachine {
 public:
  void Init(const std::vector<Ref<BotState>>& states);
  void SetState(BotState& state);
  void Leave();
  void Tick(float dt) { Advance(dt); }
};

class BotSubStateMachine : public BotState {
 public:
  Ref<BotStateMachine> m_subStateMachine;
  std::vector<Ref<BotState>> m_subStates;  // the first one is entered first

  void OnEnter() override;
  void OnTick(float dt) override { m_subStateMachine->Tick(dt); }
  void OnExit() override { m_subStateMachine->Leave(); }
};
