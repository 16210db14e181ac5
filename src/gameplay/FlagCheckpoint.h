#pragma once

#include "characters/FlagCheckpoint.h"  // where it stands now
