#pragma once

#include "gameplay/EventInteract.h"  // where it stands now
