/*
 * Plays clips on a fixed set of OpenAL sources that are lent out and taken back. Start orders the
 * buffer of a new clip and returns -1 until BeginFrame has collected it from the maker. After that
 * the borrower holds a loan number, with which Adjust, Stop and LetEnd work until the voice is
 * released or lent again.
 */
#include "engine/sound/SoundDevice.h"

#include "engine/program/Log.h"

#include <AL/al.h>
#include <algorithm>
#include <tuple>

namespace {

constexpr int kVoices = 48;
constexpr float kLongClip = 15;  // seconds

int Value(uint32_t voice, ALenum what) {
  ALint value = 0;
  alGetSourcei(voice, what, &value);
  return value;
}

}  // namespace

std::unique_ptr<SoundDevice> SoundDevice::Open() {
  ALCdevice* device = alcOpenDevice(nullptr);
  ALCcontext* context = device ? alcCreateContext(device, nullptr) : nullptr;
  if (!context || !alcMakeContextCurrent(context)) {
    Log::Info("there is no sound device: the game is silent");
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    return nullptr;
  }
  return std::unique_ptr<SoundDevice>(new SoundDevice(device, context));
}

SoundDevice::SoundDevice(ALCdevice* device, ALCcontext* context) : m_device(device), m_context(context) {
  alDistanceModel(AL_NONE);  // sources know how far they are heard
  m_voices.resize(kVoices);
  for (Voice& voice : m_voices) {
    alGenSources(1, &voice.id);
    alSourcei(voice.id, AL_SOURCE_RELATIVE, AL_TRUE);
    // Each Start adds kVoices to the loan, so the remainder still finds the voice while old
    // numbers stop matching: voice 5 is lent as 53, then as 101.
    voice.loan = static_cast<int>(&voice - m_voices.data());
  }
  m_maker.emplace();
}

SoundDevice::~SoundDevice() {
  m_maker.reset();
  // Sources go before buffers, since OpenAL refuses to delete a buffer that is attached to a
  // source.
  for (const Voice& voice : m_voices) alDeleteSources(1, &voice.id);
  for (const auto& [clip, buffer] : m_buffers) alDeleteBuffers(1, &buffer);
  alcMakeContextCurrent(nullptr);
  alcDestroyContext(m_context);
  alcCloseDevice(m_device);
}

void SoundDevice::BeginFrame() {
  for (const auto& [clip, buffer] : m_maker->Collect()) m_buffers[clip] = buffer;
  alcSuspendContext(m_context);
}

void SoundDevice::EndFrame() { alcProcessContext(m_context); }

void SoundDevice::Prepare(SoundClip clip) {
  // Only a new entry is ordered, so Start can call this every time. The 0 stays until BeginFrame
  // replaces it.
  if (m_buffers.emplace(clip, 0).second) m_maker->Order(clip);
}

SoundDevice::Voice* SoundDevice::FreeVoice(const Hearing& wanted) {
  for (Voice& voice : m_voices)
    if (!voice.lent && Value(voice.id, AL_SOURCE_STATE) != AL_PLAYING) return &voice;
  // Music comes from everywhere, and goes last.
  const auto dispensable = [](const Voice& voice) {
    // False sorts before true: lent loops come first, among them those with a direction, and then
    // the lowest volume.
    return std::tuple(!voice.lent || !voice.hearing.loop, voice.hearing.direction == kZero, voice.hearing.volume);
  };
  Voice& quietest = *std::ranges::min_element(m_voices, {}, dispensable);
  if (!quietest.lent || !quietest.hearing.loop) return nullptr;
  // Two loops must not take it from each other in every frame.
  return !wanted.loop || quietest.hearing.volume < wanted.volume / 2 ? &quietest : nullptr;
}

SoundDevice::Voice* SoundDevice::Lent(int loan) {
  Voice& voice = m_voices[static_cast<std::size_t>(loan % kVoices)];
  return voice.lent && voice.loan == loan ? &voice : nullptr;
}

int SoundDevice::Start(SoundClip clip, double seconds, const Hearing& hearing) {
  Prepare(clip);
  const uint32_t buffer = m_buffers[clip];
  Voice* voice = buffer ? FreeVoice(hearing) : nullptr;
  if (!voice) return -1;
  voice->lent = true;
  voice->loan += kVoices;
  alSourceStop(voice->id);
  alSourcei(voice->id, AL_BUFFER, static_cast<ALint>(buffer));
  if (seconds > 0) alSourcef(voice->id, AL_SEC_OFFSET, static_cast<float>(seconds));
  Adjust(voice->loan, hearing);
  alSourcePlay(voice->id);
  return voice->loan;
}

bool SoundDevice::Adjust(int loan, const Hearing& hearing) {
  Voice* voice = Lent(loan);
  if (!voice) return false;
  voice->hearing = hearing;
  const uint32_t id = voice->id;
  alSourcef(id, AL_GAIN, hearing.volume);
  alSourcef(id, AL_PITCH, hearing.pitch);
  alSourcei(id, AL_LOOPING, hearing.loop);
  // OpenAL's listener looks along negative z by default, hence the sign.
  alSource3f(id, AL_POSITION, hearing.direction.x, hearing.direction.y, -hearing.direction.z);
  return true;
}

void SoundDevice::Stop(int loan) {
  if (const Voice* voice = Lent(loan)) alSourceStop(voice->id);
  LetEnd(loan);
}

void SoundDevice::LetEnd(int loan) {
  Voice* voice = Lent(loan);
  if (!voice) return;
  // The source now plays to its end by itself, and FreeVoice passes it over until it has stopped.
  alSourcei(voice->id, AL_LOOPING, AL_FALSE);
  voice->lent = false;
}

void SoundDevice::ForgetMusic() {
  std::erase_if(m_buffers, [this](const auto& entry) {
    const auto& [clip, buffer] = entry;
    if (!buffer || clip.Length() < kLongClip) return false;
    for (const Voice& voice : m_voices) {
      // A source that has finished still holds its buffer, so it must let go before the buffer can
      // be deleted. One that is playing out after LetEnd is cut off here.
      if (Value(voice.id, AL_BUFFER) != static_cast<int>(buffer)) continue;
      if (voice.lent) return false;
      alSourceStop(voice.id);
      alSourcei(voice.id, AL_BUFFER, 0);
    }
    alDeleteBuffers(1, &buffer);
    return true;
  });
}
