#include "engine/sound/AudioSource.h"

#include "engine/sound/Sound.h"

void AudioSource::Build(const Settings& settings) {
  m_settings = settings;
  transform().SetLocalPosition(settings.at);
}

void AudioSource::TurnedOn() {
  if (m_settings.playing) Play();
}

void AudioSource::SetClip(SoundClip clip) {
  if (clip == m_settings.clip) return;
  End(true);
  m_settings.clip = clip;
}

void AudioSource::SetVolume(float volume) { m_settings.volume = Clamp01(volume); }
void AudioSource::SetPitch(float pitch) { m_settings.pitch = std::clamp(pitch, 0.1f, 4.0f); }

void AudioSource::SetSpatial(float minDistance, float maxDistance) {
  m_settings.minDistance = minDistance;
  m_settings.maxDistance = maxDistance;
}

void AudioSource::Play() {
  End(true);
  m_paused = false;
  Begin(m_settings.clip, true);
}

void AudioSource::PlayOnce(SoundClip clip) { Begin(clip, false); }

void AudioSource::Stop() {
  End(false);
  m_paused = false;
}

void AudioSource::Pause() { m_paused = !m_runs.list.empty(); }

void AudioSource::Resume() {
  if (!m_paused && std::ranges::none_of(m_runs.list, &Run::own)) Play();
  m_paused = false;
}

void AudioSource::Begin(SoundClip clip, bool own) {
  if (!clip || !Running()) return;
  if (!m_runs.joined) Sound::Join(*this);
  m_runs.joined = true;
  m_runs.list.push_back({.clip = clip, .own = own});
}

void AudioSource::End(bool ownOnly) {
  std::erase_if(m_runs.list, [ownOnly](const Run& run) { return run.own || !ownOnly; });
}
