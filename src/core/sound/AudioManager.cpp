/*
 * Plays music, single sounds and loops on sources that Build makes once. The static calls that
 * play something go through Instance and do nothing while there is none. Music passes through
 * SwapMusic, which fades the old clip out before the new one fades in. Single sounds share one
 * source, those with a pitch another. A loop borrows a source from loopSources, and m_lent records
 * which clip holds which source until StopLoop gives it back.
 */
#include "core/sound/AudioManager.h"

#include "core/GlobalGameSettings.h"
#include "engine/cameras/Camera.h"
#include "engine/maths/Random.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"
#include "engine/sound/AudioTweens.h"
#include "engine/sound/Sound.h"
#include "ui/popups/BasePopup.h"
#include "ui/popups/NoticeRing.h"

namespace {

constexpr float kFadeSeconds = 0.5f;
// As many different loops can sound at once; PlayLoop drops a seventh.
constexpr int kLoopSources = 6;

// Whoever ran, flew or swam in the old scene can't end the sound of it any more.
const bool g_joined = (Loop::Join(Turn::SceneGone,
                                  [] {
                                    if (AudioManager::Instance) AudioManager::Instance->StopLoops();
                                  }),
                       true);

}  // namespace

void AudioManager::Build(const Settings&) {
  musicSource = Add<AudioSource>("Music", {.volume = 0.5f, .loop = true, .music = true});
  soundSources = {Add<AudioSource>("Sounds", {.realTime = true})};
  m_pitchSource = Add<AudioSource>("Pitched sounds", {});
  for (int i = 0; i < kLoopSources; ++i) loopSources.push_back(Add<AudioSource>("Loop", {.loop = true}));
}

void AudioManager::Wake() {
  // A second manager goes before it subscribes, or each click would sound twice.
  if (Instance) return object().Destroy();
  Instance = *this;
  ButtonEffectLogic::OnAnyClicked.Add(*this, &AudioManager::PlayButtonSound);
  BasePopup::OnAnyShown.Add(*this, &AudioManager::PlayPopupSound);
  NoticeRing::OnAnyNotice.Add(*this, [this](bool refuses) { PlaySound(refuses ? m_refusal : m_notify); });
}

// --- Music ---

void AudioManager::PlayMusicTrack(MusicType track) {
  if (!Instance) return;
  if (track == MusicType::None) return PlayMusicClip({});
  Instance->SwapMusic(Instance->musicSound[static_cast<std::size_t>(track)]);
  ApplySoundSettings();
}

void AudioManager::PlayMusicClip(SoundClip clip) {
  if (Instance) Instance->SwapMusic(clip);
}

void AudioManager::SwapMusic(SoundClip clip) {
  if (!musicSource || clip == m_music) return;
  // In the middle of a fade the source's volume is only a passing value, so the normal one is read
  // while no fade runs. A swap when 0.5 has sunk to 0.2 still comes back to 0.5.
  if (!m_fade.Running()) m_musicVolume = musicSource->Volume();
  m_fade.Stop();
  // Set before the fade ends, so that asking again for the same clip meanwhile changes nothing,
  // and the end of the fade finds the clip here.
  m_music = clip;
  if (!clip) {
    musicSource->SetClip({});
    musicSource->SetVolume(m_musicVolume);
    return;
  }
  if (GlobalGameSettings::MusicEnabled) clip.Prepare();
  // The fade in begins only when the fade out is done, and m_fade then holds it. Stopping m_fade
  // therefore ends whichever half is running.
  m_fade = Tween(*musicSource).VolumeTo(0).For(kFadeSeconds).OwnedBy(*this).OnDone([this] {
    musicSource->SetClip(m_music);
    // The setting is read now, as the player may have changed it during the fade.
    SetMusicStopped(!GlobalGameSettings::MusicEnabled);
    m_fade = Tween(*musicSource).VolumeTo(m_musicVolume).For(kFadeSeconds);
  });
}

void AudioManager::SetMusicStopped(bool stopped) {
  if (musicSource) stopped ? musicSource->Stop() : musicSource->Resume();
}

// --- Settings ---

void AudioManager::ApplySoundSettings() {
  if (!Instance) return;
  Instance->SetMusicStopped(!GlobalGameSettings::MusicEnabled);
  Instance->SetEffectsMuted(!GlobalGameSettings::SoundEnabled);
}

void AudioManager::SetEffectsMuted(bool muted) {
  Sound::MuteEffects(muted);
  // Lifting the mute brings back nothing that was stopped below.
  if (!muted) return;
  for (const Ref<AudioSource>& source : soundSources)
    if (source) source->Stop();
  if (m_pitchSource) m_pitchSource->Stop();
}

// --- Sounds that play once ---

bool AudioManager::HearsFrom(Vec3 place) {
  constexpr float kNear = 16;
  const Camera* listener = Camera::Main();
  // Without a camera everything counts as heard. A distance of exactly 16 doesn't.
  return !listener || Distance(listener->Position(), place) < kNear;
}

void AudioManager::PlaySound(SoundClip clip) {
  if (GlobalGameSettings::SoundEnabled && !soundSources.empty() && soundSources[0]) soundSources[0]->PlayOnce(clip);
}

void AudioManager::PlayRandomPunchSound() {
  if (!Instance) return;
  if (const SoundClip* punch = Random::Pick(Instance->punchs)) Play(*punch);
}

void AudioManager::PlayWithPitch(SoundClip clip, float pitch) {
  if (!Instance || !GlobalGameSettings::SoundEnabled || !Instance->m_pitchSource) return;
  // The pitch belongs to the source, not to the clip. On the source of the other single sounds it
  // would change those too.
  Instance->m_pitchSource->SetPitch(pitch);
  Instance->m_pitchSource->PlayOnce(clip);
}

void AudioManager::Play3DOnSource(AudioSource& source, SoundClip clip, bool loop, float /*volume*/, float minDistance,
                                  float maxDistance) {
  if (!Instance || !clip) return;
  // The source is the caller's and may have served another sound before, so distances and looping
  // are set at each call.
  source.SetSpatial(minDistance, maxDistance);
  source.SetLoop(loop);
  if (loop) {
    source.SetClip(clip);
    source.Resume();
  } else {
    source.PlayOnce(clip);
  }
}

// --- Loops ---

void AudioManager::PlayLoop(SoundClip clip, float volume) {
  // A clip that already holds a source goes on as it is; a new volume for it isn't taken over.
  if (!clip || m_lent.contains(clip)) return;
  // A source is free when no clip in m_lent holds it, whether or not it sounds: a paused loop
  // keeps its source.
  const auto isFree = [this](const Ref<AudioSource>& source) {
    return source && std::ranges::none_of(m_lent, [&source](const auto& lent) { return lent.second == source; });
  };
  const auto source = std::ranges::find_if(loopSources, isFree);
  if (source == loopSources.end()) return;
  m_lent[clip] = *source;
  (*source)->SetVolume(volume);
  (*source)->SetClip(clip);
  (*source)->Play();
}

void AudioManager::StopLoop(SoundClip clip) {
  const auto lent = m_lent.find(clip);
  if (lent == m_lent.end()) return;
  if (lent->second) lent->second->Stop();
  // Without this the source would stay lent, and PlayLoop would refuse the clip.
  m_lent.erase(lent);
}

// Each StopLoop erases the entry it is given, which ends this. It takes the clip by value, so the
// key may vanish while it works.
void AudioManager::StopLoops() {
  while (!m_lent.empty()) StopLoop(m_lent.begin()->first);
}

void AudioManager::PauseLoop(SoundClip clip) {
  if (const auto lent = m_lent.find(clip); lent != m_lent.end() && lent->second) lent->second->Pause();
}

void AudioManager::ResumeLoop(SoundClip clip) {
  if (const auto lent = m_lent.find(clip); lent != m_lent.end() && lent->second) lent->second->Resume();
}

// Can be called again with the same value: a loop that plays isn't begun anew, and stopping one
// that doesn't play does nothing.
void AudioManager::SetLoopPlaying(SoundClip clip, bool on, float volume) {
  if (Instance) on ? Instance->PlayLoop(clip, volume) : Instance->StopLoop(clip);
}
