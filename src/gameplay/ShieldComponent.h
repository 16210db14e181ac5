#pragma once

#include "characters/ShieldComponent.h"  // where it stands now
