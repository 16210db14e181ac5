/*
 * Carries one character's input, motor and animator to its movement states, which all hold the
 * same instance.
 */
#pragma once

#include "characters/KillingTags.h"
#include "characters/Layers.h"
#include "characters/player/PlinthInputHolder.h"
#include "engine/animation/Animator.h"
#include "engine/motion/CharacterMotor.h"

#include <memory>

// What the states of one character share.
struct PlinthStateBlackboard {
  // Null from the controller's Wake until its Begin.
  std::shared_ptr<PlinthInputHolder> InputHolder;
  Ref<CharacterMotor> Motor;
  AnimatorRef Animator;
  LayerMask m_trussLayer = kTrussLayer;
  Tag m_killTag = kKillingTags.front();
};
