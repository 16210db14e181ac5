#pragma once

#include "gameplay/PushingZone.h"

// On something solid: it carries whoever stands on it.
class ConveyorBelt : public PushingZone {};
