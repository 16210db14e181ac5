#pragma once

#include "characters/Character.h"
#include "characters/moving/PlinthNormalMovementState.h"

// For characters with movement states of their own: the body alone, and what makes it walk as everybody does.
Object& AddBody(std::string name, const CharacterSettings& settings = {});
void TuneWalking(PlinthNormalMovementState& walking, float speed);
