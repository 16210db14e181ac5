#pragma once

#include "characters/KillingTags.h"
#include "games/money_run/runners/G67_BotHeal.h"
#include "games/money_run/runners/TB_ChracterController.h"

// The same for bots: a wave throws them away, and they come back.
class TB_BotHeal : public G67_BotHeal {
 protected:
  int DamageOf(const Collider& other) const override { return other.HasTag(kKillingTags.front()) ? kWaveDamage : 0; }
};
