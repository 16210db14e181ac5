#pragma once

#include "engine/sound/AudioSource.h"
#include "engine/time/TweenHandle.h"

#include <map>

enum class MusicType { None = -1, Home, Gameplay };

// Everything that isn't heard from a place in the world: the music, the sounds of the interface and of the player.
// What the player has switched off is silent, also in the world.
class AudioManager : public Component {
 public:
  struct Settings {};
  void Build(const Settings&);

  static inline Ref<AudioManager> Instance;

  // --- For everybody, and silent where there is none ---

  // Music fades over when it changes.
  static void PlayMusicTrack(MusicType track);
  static void PlayMusicClip(SoundClip clip);  // none: stops at once
  static void ApplySoundSettings();           // after a change of the settings

  // Whether the player is near enough to be told what others do there.
  static bool HearsFrom(Vec3 place);

  // Sounds that play once. All are as loud as their clips.
  static void Play(SoundClip clip) {
    if (Instance) Instance->PlaySound(clip);
  }
  static void PlayButtonSound() { Play(&AudioManager::buttonSound); }
  static void PlaySwingSound() { Play(&AudioManager::swing); }
  static void PlayPetUnlockedSound() { Play(&AudioManager::m_petUnlocked); }
  static void PlayFallImpactSound() { Play(&AudioManager::m_fallImpactSound); }
  static void PlayDeadSound() { Play(&AudioManager::deadSound); }
  static void PlayCongratsSound() { Play(&AudioManager::m_congrats); }
  static void PlayLuckySpinSound() { Play(&AudioManager::m_luckySpin); }
  static void PlayFireDamageSound() { Play(&AudioManager::fireDamageSound); }
  static void PlayCoinCollectSound() { Play(&AudioManager::m_coinCollectSound); }
  static void PlayEggCrackSound() { Play(&AudioManager::m_eggCrackSound); }
  static void PlayJumpSound() { Play(&AudioManager::m_jumpSound); }
  static void PlayUpgradeSound() { Play(&AudioManager::m_upgradeSound); }
  static void PlayNotifySound() { Play(&AudioManager::m_notify); }
  static void PlayPopupSound() { Play(&AudioManager::m_popupSound); }
  static void PlayDivineSound() { Play(&AudioManager::m_divine); }
  static void PlayRandomPunchSound();
  static void PlayWithPitch(SoundClip clip, float pitch);
  static void PlayPlateSound(float pitch) {
    if (Instance) PlayWithPitch(Instance->m_plateSound, pitch);
  }

  // From a place in the world, on a source that stands there.
  static void Play3DOnSource(AudioSource& source, SoundClip clip, bool loop, float volume, float minDistance,
                             float maxDistance);

  // Sounds that go on until they are stopped; each clip plays once at a time.
  static void SetLoopPlaying(SoundClip clip, bool on, float volume = 1);
  static void SetFootstepLoop(bool on) { SetLoopPlaying(&AudioManager::m_footStepSound, on); }
  static void SetWindLoop(bool on) { SetLoopPlaying(&AudioManager::m_windSound, on, 2); }
  static void SetFloorLavaLoop(bool on) { SetLoopPlaying(&AudioManager::floorLavaSound, on); }
  static void SetTsunamiLoop(bool on) { SetLoopPlaying(&AudioManager::tsunamiSound, on); }
  static void SetTreadmillLoop(bool on) { SetLoopPlaying(&AudioManager::treadMillSound, on); }

  // --- Itself ---
  void SetMusicStopped(bool stopped);
  void SetEffectsMuted(bool muted);
  virtual void PlaySound(SoundClip clip);
  void PlayLoop(SoundClip clip, float volume = 1);
  void StopLoop(SoundClip clip);
  void PauseLoop(SoundClip clip);
  void ResumeLoop(SoundClip clip);
  void StopLoops();

  // --- What it plays, and on what ---
  Ref<AudioSource> musicSource;
  std::vector<SoundClip> musicSound{"home", "gameplay"};  // by MusicType
  std::vector<Ref<AudioSource>> soundSources;             // for sounds that play once: the first of them
  std::vector<Ref<AudioSource>> loopSources;              // lent to loops
  Ref<AudioSource> m_pitchSource;

  SoundClip buttonSound = "click";
  SoundClip m_footStepSound = "footsteps";
  SoundClip m_windSound = "wind";
  SoundClip m_fallImpactSound = "land";
  SoundClip m_popupSound = "popup-open";
  SoundClip m_coinCollectSound = "coin";
  SoundClip m_eggCrackSound = "egg-crack";
  SoundClip m_divine = "divine";
  SoundClip m_petUnlocked = "pet-unlocked";
  SoundClip m_jumpSound = "jump";
  SoundClip m_congrats = "congrats";
  SoundClip m_luckySpin = "lucky-spin";
  SoundClip m_notify = "toast";
  SoundClip m_refusal = "error";
  std::vector<SoundClip> punchs{"punch-1", "punch-2", "punch-3"};
  SoundClip swing = "whoosh";
  SoundClip treadMillSound = "treadmill";
  SoundClip tsunamiSound = "tsunami";
  SoundClip fireDamageSound = "fire-damage";
  SoundClip floorLavaSound = "lava";
  SoundClip deadSound = "death";
  SoundClip m_upgradeSound = "upgrade";
  SoundClip m_plateSound = "plate";
  std::vector<SoundClip> m_keySounds{"key-1", "key-2", "key-3"};  // KeyboardKeyManager::m_keyboardSound plays

 protected:
  void Wake() override;
  void Begin() override { ApplySoundSettings(); }

 private:
  static void Play(SoundClip AudioManager::*clip) {
    if (Instance) Instance->PlaySound((*Instance).*clip);
  }
  static void SetLoopPlaying(SoundClip AudioManager::*clip, bool on, float volume = 1) {
    if (Instance) SetLoopPlaying((*Instance).*clip, on, volume);
  }
  void SwapMusic(SoundClip clip);

  SoundClip m_music;        // what plays, or comes after the fade
  float m_musicVolume = 1;  // outside of fades
  TweenHandle m_fade;
  std::map<SoundClip, Ref<AudioSource>> m_lent;
};
