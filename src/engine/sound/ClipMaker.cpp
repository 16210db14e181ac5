/*
 * Turns clip names into OpenAL buffers away from the caller's thread. Order queues a task and
 * wakes Work, which makes the buffer and adds it to the finished ones, and Collect takes those
 * away. One mutex guards both lists.
 */
#include "engine/sound/ClipMaker.h"

#include "engine/sound/Piece.h"
#include "engine/sound/Recording.h"

#include <AL/al.h>

#include <exception>
#include <utility>

namespace {

uint32_t MakeBuffer(const std::string& name) try {
  const Recording recording = Recording::Of(Piece::Of(name));
  ALuint buffer = 0;
  alGenBuffers(1, &buffer);
  alBufferData(buffer, recording.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, recording.samples.data(),
               static_cast<ALsizei>(recording.samples.size() * sizeof(int16_t)), Tone::kRate);
  return buffer;
} catch (const std::exception&) {
  return 0;  // whoever plays the clip asks for its length first, and that reports what is wrong
}

}  // namespace

void ClipMaker::Order(SoundClip clip) {
  const std::lock_guard lock(m_mutex);
  m_orders.push_back({clip, clip.Name()});
  m_ordered.notify_one();
}

std::vector<ClipMaker::Made> ClipMaker::Collect() {
  const std::lock_guard lock(m_mutex);
  return std::exchange(m_made, {});
}

void ClipMaker::Work(const std::stop_token& stop) {
  std::unique_lock lock(m_mutex);
  // The wait also returns true on a stop while orders are left, so the second check is what drops
  // them.
  while (m_ordered.wait(lock, stop, [this] { return !m_orders.empty(); }) && !stop.stop_requested()) {
    const Task task = std::move(m_orders.front());
    m_orders.pop_front();
    // Unlocked while the clip is made, or Order and Collect would wait for it.
    lock.unlock();
    const uint32_t buffer = MakeBuffer(task.name);
    lock.lock();
    m_made.push_back({task.clip, buffer});
  }
}
