/*
 * Holds the device and the sources that are playing, and advances them in the loop's sound turn.
 * Sources join when a run begins and leave when they have nothing left or their object is gone.
 */
#include "engine/sound/Sound.h"

#include "engine/program/Folders.h"
#include "engine/program/Loop.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundDevice.h"

namespace {

std::vector<Ref<AudioSource>> g_playing;
std::unique_ptr<SoundDevice> g_device;

}  // namespace

void Sound::TurnOn() {
  g_device = SoundDevice::Open();
  if (!g_device) return;
  // With an error code, a missing folder gives an empty loop and doesn't throw.
  std::error_code none;
  for (const auto& file : std::filesystem::directory_iterator(Folders::Assets() / "sounds", none))
    Prepare(SoundClip(file.path().stem().string()));
}

void Sound::TurnOff() { g_device.reset(); }

void Sound::Prepare(SoundClip clip) {
  if (g_device && clip) g_device->Prepare(clip);
}

void Sound::Advance() {
  if (g_device) g_device->BeginFrame();
  // Runs without a device too, so that clips still come to their end.
  std::erase_if(g_playing, [](const Ref<AudioSource>& source) { return !source || !source->Advance(g_device.get()); });
  if (g_device) g_device->EndFrame();
}

// The value is of no use; its initializer hooks Sound into the loop.
const bool Sound::s_joined = [] {
  Loop::Join(Turn::Sound, Advance);
  Loop::Join(Turn::SceneGone, [] {
    if (g_device) g_device->ForgetMusic();
  });
  return true;
}();

void Sound::Join(AudioSource& source) { g_playing.push_back(source); }

void Sound::Silence(int voice) {
  if (g_device && voice >= 0) g_device->Stop(voice);
}
