#pragma once

#include "engine/sound/AudioSource.h"
#include "engine/time/TweenHandle.h"

#include <map>

enum class MusicType { None = -1, Home, Gameplay };

// Everything that isn't heard from a place in the world: the music, the sounds of the interface and of the player.
// It follows the player's settings, and so do the sources of the world that are registered with it.
class AudioManager : public Component {
 public:
  struct Settings {};
  void Build(const Settings&);

  static inline Ref<AudioManager> Instance;

  // --- Music: it fades over when it changes ---
  void PlayMusicTrack(MusicType track);
  void PlayMusicClip(SoundClip clip);  // none: stops at once
  void SetMusicStopped(bool stopped);

  // After a change of the settings.
  void ApplySoundSettings();
  void SetEffectsMuted(bool muted);

  // Whether the player is near enough to be told what others do there.
  static bool HearsFrom(Vec3 place);

  // --- Sounds that play once ---
  // All are as loud as their clips: the volume is what callers once wished for.
  virtual void PlaySound(SoundClip clip, float volume = 1);
  void PlayButtonSound() { PlaySound(buttonSound); }
  void PlaySwingSound() { PlaySound(swing); }
  void PlayPetUnlockedSound() { PlaySound(m_petUnlocked); }
  void PlayFallImpactSound() { PlaySound(m_fallImpactSound); }
  void PlayDeadSound() { PlaySound(deadSound); }
  void PlayCongratsSound() { PlaySound(m_congrats); }
  void PlayLuckySpinSound() { PlaySound(m_luckySpin); }
  void PlayFireDamageSound() { PlaySound(fireDamageSound); }
  void PlayCoinCollectSound() { PlaySound(m_coinCollectSound); }
  void PlayEggCrackSound() { PlaySound(m_eggCrackSound); }
  void PlayJumpSound() { PlaySound(m_jumpSound); }
  void PlayUpgradeSound() { PlaySound(m_upgradeSound, 0.5f); }
  void PlayNotifySound() { PlaySound(m_notify); }
  void PlayPopupSound() { PlaySound(m_popupSound); }
  void PlayDivineSound() { PlaySound(m_divine); }
  void PlayRandomPunchSound();
  void PlayWithPitch(SoundClip clip, float pitch);
  void PlayPlateSound(float pitch) { PlayWithPitch(m_plateSound, pitch); }
  // From a place in the world, on a source that stands there.
  void Play3DOnSource(AudioSource& source, SoundClip clip, bool loop, float volume, float minDistance,
                      float maxDistance);

  // --- Sounds that go on until they are stopped; each clip plays once at a time ---
  void PlayLoop(SoundClip clip, float volume = 1);
  void StopLoop(SoundClip clip);
  void PauseLoop(SoundClip clip);
  void ResumeLoop(SoundClip clip);
  void SetLoopPlaying(SoundClip clip, bool on, float volume = 1);
  void SetFootstepLoop(bool on) { SetLoopPlaying(m_footStepSound, on); }
  void SetWindLoop(bool on) { SetLoopPlaying(m_windSound, on, 2); }
  void SetFloorLavaLoop(bool on) { SetLoopPlaying(floorLavaSound, on); }
  void SetTsunamiLoop(bool on) { SetLoopPlaying(tsunamiSound, on); }
  void SetTreadmillLoop(bool on) { SetLoopPlaying(treadMillSound, on); }
  void StopLoops();

  // --- Sources of the world that are silent while the player wants no sounds ---
  void RegisterTemporalSource(AudioSource& source);
  void UnregisterTemporalSource(AudioSource& source);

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
  std::vector<SoundClip> m_keySounds{"key-1", "key-2", "key-3"};

 protected:
  void Wake() override;
  void Begin() override { ApplySoundSettings(); }

 private:
  void SwapMusic(SoundClip clip);

  SoundClip m_music;        // what plays, or comes after the fade
  float m_musicVolume = 1;  // outside of fades
  TweenHandle m_fade;
  std::map<SoundClip, Ref<AudioSource>> m_lent;
  std::vector<Ref<AudioSource>> m_temporalSources;
};
