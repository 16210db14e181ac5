/*
 * Maps the yard's named moments to clips of the shared AudioManager. The plain sounds go straight
 * through PlayClip and need no component in the scene, while a creature's voice takes its clip and
 * pitch from the data and passes a gate held by the component.
 */
#include "games/base_stealing/Pilferix_AudioManager.h"

#include "core/sound/AudioManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"

namespace {
void PlayClip(SoundClip clip) { AudioManager::Play(clip); }
}  // namespace

void Pilferix_AudioManager::PlaySellBrainrot() { PlayClip("purchase"); }
void Pilferix_AudioManager::PlayCongrats() { PlayClip("congrats"); }
void Pilferix_AudioManager::PlayLocked() { PlayClip("plate"); }
void Pilferix_AudioManager::PlayGravityCoil() { PlayClip("bounce"); }
void Pilferix_AudioManager::PlaySpeedCoil() { PlayClip("whoosh"); }
void Pilferix_AudioManager::PlayBuy() { PlayClip("coin"); }
void Pilferix_AudioManager::PlayUnlockSlot() { PlayClip("upgrade"); }
void Pilferix_AudioManager::PlayWarning() { PlayClip("siren"); }

void Pilferix_AudioManager::PlayBrainrotVoice(int id, bool force) {
  const SO_BrainrotData& data = Pilferix_DataManager::Instance->brainrotData;
  if (!data.Has(id) || !Instance || (!force && !Instance->m_canPlayVoice)) return;
  // A forced voice neither waits for the gate nor closes it, so an unforced one may still follow
  // at once.
  if (!force) {
    constexpr float kPause = 3;
    Instance->m_canPlayVoice = false;
    Instance->After(kPause, &Pilferix_AudioManager::CanPlayBrainRotSound);
  }
  const CreatureVoice& voice = data.brainrots[static_cast<std::size_t>(id)].audioBrainrot;
  AudioManager::PlayWithPitch(voice.sound, voice.pitch);
}
