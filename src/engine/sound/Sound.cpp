#include "engine/sound/Sound.h"

#include "engine/program/Loop.h"
#include "engine/sound/AudioSource.h"
#include "engine/time/Time.h"

namespace {

std::vector<Ref<AudioSource>> g_playing;

}  // namespace

void Sound::TurnOn() {}
void Sound::TurnOff() {}
void Sound::SetListener(Vec3, Quat) {}

void Sound::Join(AudioSource& source) { g_playing.push_back(source); }

void Sound::Advance() {
  std::erase_if(g_playing, [](const Ref<AudioSource>& playing) {
    AudioSource* source = playing.Get();
    if (!source) return true;
    if (source->m_paused) return false;
    std::erase_if(source->m_runs.list, [source](AudioSource::Run& run) {
      run.seconds += Time::Delta() * source->m_settings.pitch;
      return run.seconds >= run.clip.Length() && !(run.own && source->m_settings.loop);
    });
    source->m_runs.joined = !source->m_runs.list.empty();
    return !source->m_runs.joined;
  });
}

const bool Sound::s_joined = (Loop::Join(Turn::Sound, Sound::Advance), true);
