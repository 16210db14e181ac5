/*
 * Takes the training points at a rebirth, unless KeepRebirthStatsOnSkip is set.
 */
#include "collections/rebirth/TrainingRebirthRequirement.h"

#include "collections/rebirth/RebirthScript.h"

void TrainingRebirthRequirement::ApplyRebirth(int /*rebirth*/) {
  if (!RebirthScript::KeepRebirthStatsOnSkip) m_trainingComponent->ResetMoney();
}
