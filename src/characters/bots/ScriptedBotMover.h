#pragma once

#include "characters/bots/SimpleAIMovementComponent.h"
#include "engine/objects/Component.h"

#include <vector>

// Sends a group of bots to spots of their own, and back to where they stood.
class ScriptedBotMover : public Component {
 public:
  std::vector<SimpleAIMovementComponent> m_bots;
  float m_ground = -0.36f;                    // its height on their way
  std::vector<Ref<Transform>> m_targets;  // the spots; bots for whom there is none stay

  void MoveAllToTargets();
  void ReturnAll();

 protected:
  void Wake() override;

 private:
  void Send(std::size_t bot, Routine way);
  Routine GoTo(std::size_t bot, Vec3 spot);
  Routine GoHome(std::size_t bot);

  std::vector<Vec3> m_ogTarget;       // where each bot stood at first
  std::vector<RoutineHandle> m_seqs;  // what each bot is doing
};
