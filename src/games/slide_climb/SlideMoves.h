#pragma once

#include "engine/animation/AnimatorController.h"

// How everybody moves here: up on all fours, down in a ring.
inline std::shared_ptr<AnimatorController> SlideMoves() {
  const auto moves = AnimatorController::Named("character")->Copy();
  moves->ReplaceClip("climb", "slide-climb");
  moves->ReplaceClip("mast-tired", "out-of-breath");
  moves->ReplaceClip("slide", "ring-slide");
  return moves;
}
