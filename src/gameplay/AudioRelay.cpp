/*
 * Lets animation clips trigger the sound in m_clip through AudioManager.
 */
#include "gameplay/AudioRelay.h"

#include "core/sound/AudioManager.h"
#include "engine/animation/ClipEvents.h"

CALLED_BY_CLIPS(AudioRelay, PlayAudio)

void AudioRelay::PlayAudio() { AudioManager::Play(m_clip); }
