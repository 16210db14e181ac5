#pragma once

#include "games/boss_base/SFB_BossBase.h"

// A villain's house with its garden, all that can be taken there, and himself.
SFB_BossBase& AddVillain(int house, PlinthBrainrot_DataController& creatures, MoneyController& money);
