#pragma once

#include "engine/sound/SoundClip.h"

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

// Makes clips on a thread of its own and hands them to the sound device, so that no frame waits for one.
class ClipMaker {
 public:
  struct Made {
    SoundClip clip;
    uint32_t buffer;  // of the device; 0 when the clip can't be made
  };

  ClipMaker() : m_thread([this](const std::stop_token& stop) { Work(stop); }) {}

  void Order(SoundClip clip);
  std::vector<Made> Collect();  // what has been finished since

 private:
  struct Task {
    SoundClip clip;
    std::string name;
  };
  void Work(const std::stop_token& stop);

  std::mutex m_mutex;
  std::condition_variable_any m_ordered;
  std::deque<Task> m_orders;
  std::vector<Made> m_made;
  std::jthread m_thread;  // uses the others, so it starts last and ends first
};
