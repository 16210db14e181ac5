/*
 * Lets the egg's clip call these methods by name, for the crack, the shells and the signal that
 * tells HatchEggPopup to show the pet.
 */
#include "collections/eggs/EggBreakEffect.h"

#include "core/Vibration.h"
#include "core/sound/AudioManager.h"
#include "engine/animation/ClipEvents.h"

CALLED_BY_CLIPS(EggBreakEffect, PlayEggCrackEffect)
CALLED_BY_CLIPS(EggBreakEffect, PlayEffect)
CALLED_BY_CLIPS(EggBreakEffect, SendFinishSignal)

void EggBreakEffect::PlayEggCrackEffect() {
  Vibration::Vibrate(50);
  AudioManager::PlayEggCrackSound();
}
