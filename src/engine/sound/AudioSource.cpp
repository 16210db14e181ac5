/*
 * Keeps one run for each clip that sounds and moves it on by the game's clock, with or without a
 * device. Play and PlayOnce add runs through Begin, which also joins the source to Sound; Sound
 * then calls Advance once a frame until it returns false. The place in the clip is kept in the run
 * and not in the device's voice, so a voice can be given up while nothing is heard and a new one
 * started at the right place.
 */
#include "engine/sound/AudioSource.h"

#include "engine/cameras/Camera.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"
#include "engine/time/Time.h"

void AudioSource::Build(const Settings& settings) {
  m_settings = settings;
  transform().SetLocalPosition(settings.at);
}

void AudioSource::TurnedOn() {
  if (m_settings.playing) Play();
}

bool AudioSource::Muted() const { return m_muted || (Sound::EffectsMuted() && !m_settings.music); }

void AudioSource::SetClip(SoundClip clip) {
  if (clip != m_settings.clip) End(true);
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

void AudioSource::PlayOnce(SoundClip clip) {
  // Ten coins at once are one sound, not a bang.
  const auto begins = [&](const Run& run) {
    // For a clip of 0.4 seconds, a second call is dropped while the first run is less than 0.1
    // seconds in. A run at another pitch, or of the source's own clip, doesn't count.
    return run.clip == clip && !run.own && run.pitch == m_settings.pitch && run.seconds < clip.Length() / 4;
  };
  if (std::ranges::none_of(m_runs.list, begins)) Begin(clip, false);
}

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
  if (!Running() || clip.Length() <= 0) return;
  // Joining twice would advance the source twice a frame, so the flag stays set after Stop until
  // Advance finds the list empty.
  if (!m_runs.joined) Sound::Join(*this);
  m_runs.joined = true;
  m_runs.list.push_back({.clip = clip, .own = own, .pitch = m_settings.pitch});
}

void AudioSource::End(bool ownOnly) {
  std::erase_if(m_runs.list, [ownOnly](const Run& run) {
    if (ownOnly && !run.own) return false;
    Sound::Silence(run.voice);
    return true;
  });
}

// Halves with each doubling of the distance, and is nothing at the greatest.
float AudioSource::VolumeAt(float distance) const {
  // With distances 1 and 10, a listener at 2 hears (0.5 - 0.1) / 0.9 = 0.44. Equal distances would
  // divide by zero; Advance only calls this when the greatest is above the nearest.
  const float nearest = m_settings.minDistance / std::max(distance, m_settings.minDistance);
  const float rest = m_settings.minDistance / m_settings.maxDistance;
  return Clamp01((nearest - rest) / (1 - rest));
}

bool AudioSource::Advance(SoundDevice* device) {
  const bool stands = m_paused || (Time::Paused() && !m_settings.realTime);
  SoundDevice::Hearing hearing{.volume = Muted() ? 0 : m_settings.volume};
  const Camera* listener = Camera::Main();
  if (device && listener && m_settings.maxDistance > m_settings.minDistance) {
    const Vec3 from = listener->transform().DirectionToLocal(Position() - listener->Position());
    hearing.volume *= VolumeAt(Length(from));
    // What is close comes from the middle, so that it doesn't jump from ear to ear.
    hearing.direction = from + kForward * m_settings.minDistance;
  }
  const bool heard = device && !stands && hearing.volume > 0.001f;

  std::erase_if(m_runs.list, [&](Run& run) {
    const float length = run.clip.Length();
    hearing.loop = run.own && m_settings.loop;
    hearing.pitch = run.own ? m_settings.pitch : run.pitch;
    if (!heard) {
      Sound::Silence(run.voice);
      run.voice = -1;
    } else if (run.voice < 0 || !device->Adjust(run.voice, hearing)) {
      // Also reached when Adjust returns false: the run gets a new voice from where it is by now.
      run.voice = device->Start(run.clip, run.seconds, hearing);
    }
    if (stands) return false;
    // Pitch is speed too: a clip of 2 seconds at pitch 2 is through in one.
    run.seconds += (m_settings.realTime ? Time::RealDelta() : Time::Delta()) * hearing.pitch;
    if (hearing.loop) run.seconds = std::fmod(run.seconds, length);
    if (run.seconds < length) return false;
    if (run.voice >= 0) device->LetEnd(run.voice);
    return true;
  });
  m_runs.joined = !m_runs.list.empty();
  return m_runs.joined;
}
