#pragma once

#include "characters/gear/GearBase.h"

// A gear that is only worn. Others give it a meaning by its events.
class PlainGear : public GearBase {};
