#pragma once

#include "characters/bots/PlinthBrain.h"
#include "characters/moving/IPlinthState.h"
#include "characters/moving/PlinthStateBlackboard.h"

// Something that a bot can be busy with. It steers by writing the input that a player's controls would write.
class BotState : public Component, public IPlinthState {
 public:
  // Filled in by the machine that runs it.
  Ref<PlinthBrain> m_brain;
  std::shared_ptr<PlinthStateBlackboard> m_blackboard;

  void SetMoveDirection(Vec3 direction);  // only its level part counts
  virtual void UpdateJumpInput();         // jumps at walls and ledges
  // Whether the bot has come this near; if not, it is steered there.
  virtual bool IsNear(Vec3 target, float maxHorizontal, float maxVertical);
};
