#pragma once

#include "gameplay/creatures/MutationZone.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"

// The mutation rain of a game with creatures: a bright column on one of these places at a time. A game starts it with
// its CycleRoutine.
MutationZone& AddMutationRain(PlinthBrainrot_DataController& creatures, G67_NotifyManager& notices,
                              const std::vector<Vec3>& places);
