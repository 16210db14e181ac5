#include "collections/eggs/EggBreakEffect.h"

#include "core/AudioManager.h"
#include "core/Vibration.h"
#include "engine/animation/ClipEvents.h"

CALLED_BY_CLIPS(EggBreakEffect, PlayEggCrackEffect)
CALLED_BY_CLIPS(EggBreakEffect, PlayEffect)
CALLED_BY_CLIPS(EggBreakEffect, SendFinishSignal)

void EggBreakEffect::PlayEggCrackEffect() {
  Vibration::Vibrate(50);
  AudioManager::PlayEggCrackSound();
}
