#pragma once

#include "core/GlobalGameSettings.h"  // where it stands now
