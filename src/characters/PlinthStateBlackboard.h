#pragma once

#include "characters/PlinthInputHolder.h"
#include "engine/animation/Animator.h"
#include "engine/motion/CharacterMotor.h"

#include <memory>

// What the states of one character share.
struct PlinthStateBlackboard {
  std::shared_ptr<PlinthInputHolder> InputHolder;
  Ref<CharacterMotor> Motor;
  AnimatorRef Animator;
};
