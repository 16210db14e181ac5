#pragma once

#include "gameplay/machines/PushingZone.h"

// On something solid: it carries whoever stands on it.
class ConveyorBelt : public PushingZone {};
