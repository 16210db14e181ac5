#pragma once

#include "characters/player/PlinthPlayerStateSetup.h"
#include "gameplay/bots/ClimberAIBase.h"

#include <vector>

// A bot that walks, climbs and dies like the player.
class Kestrin_BotAIBase : public ClimberAIBase {
 public:
  Ref<PlinthPlayerStateSetup> stateMachine;

  virtual void Setup() {}     // by the map that it lives on
  virtual void ResetBot() {}  // back to its start
  void StartAI() override {}
  void RestartAI() override { ResetBot(); }

 protected:
  void Begin() override {
    if (stateMachine) stateMachine->OnDeathAction.Add(*this, [this] { OnBotDeath(); });
  }
  virtual void OnBotDeath() {}

  Ref<Transform> m_respawnPoint;
};

// What others look up on a mode's map.
class Kestrin_ManagerRefs : public Component {
 public:
  std::vector<Ref<Kestrin_BotAIBase>> ais;  // in a fixed order
};
