#pragma once

#include "characters/bots/PlinthBrain.h"
#include "characters/moving/PlinthMovementState.h"
#include "characters/moving/PlinthStateMachine.h"

// Runs the movement states of the character on whose object it is.
class PlinthStateController : public PlinthStateMachine<PlinthMovementState> {
 public:
  static constexpr int kPriority = WakeOrder::Bodies;  // others read the blackboard when they wake, and steer when they begin

  Ref<PlinthBrain> m_brain;                             // none: the one on the object
  std::shared_ptr<PlinthStateBlackboard> m_blackboard;  // made when it wakes

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
};
