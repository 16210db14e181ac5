#pragma once

#include "core/Brainrot_Mutation.h"  // where it stands now
