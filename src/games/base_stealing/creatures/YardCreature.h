#pragma once

#include "games/base_stealing/creatures/BaseBrainrot.h"

// What the pool of a kind copies.
BaseBrainrot& AddYardCreature(const Pilferix::Brainrot& kind, int id);
