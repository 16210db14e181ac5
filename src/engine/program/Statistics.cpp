/*
 * Measures a frame twice, by the processor time of the thread and by a steady clock, and sums the
 * measurements up as JSON. FrameBegins notes both readings and FrameEnds takes the differences, so
 * the two belong in pairs on the same thread. ToJson sorts a copy, which leaves the measurements
 * in their order.
 */
#include "engine/program/Statistics.h"

#include "engine/data/Record.h"
#include "engine/objects/Lifecycle.h"
#include "engine/scenes/Scene.h"
#include "engine/time/Time.h"

#include <algorithm>
#include <ctime>
#include <numeric>
#include <sys/resource.h>

namespace {

struct Report {
  std::string scene;
  std::size_t frames;
  double ms_per_frame_mean;
  double ms_per_frame_p99;
  double ms_per_frame_by_the_clock;
  double ms_per_frame_worst;
  double peak_memory_mb;
  int objects;
};

double Rounded(double value) { return std::round(value * 1000) / 1000; }

}  // namespace

std::chrono::nanoseconds Statistics::Worked() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

void Statistics::FrameBegins() {
  m_start = Clock::now();
  m_workedBefore = Worked();
}

void Statistics::FrameEnds() {
  using Milliseconds = std::chrono::duration<double, std::milli>;
  m_frames.push_back(static_cast<float>(Milliseconds(Worked() - m_workedBefore).count()));
  const double length = Milliseconds(Clock::now() - m_start).count();
  m_clock += length;
  if (m_scene != &Scene::Current()) {
    m_scene = &Scene::Current();
    m_opened = Time::RealNow();
    m_worst = 0;
  }
  // A frame of 80 ms that ends half a second after the scene was first seen here doesn't count.
  if (Time::RealNow() - m_opened >= 1) m_worst = std::max(m_worst, length);
}

std::string Statistics::ToJson() const {
  std::vector<float> sorted = m_frames;
  std::ranges::sort(sorted);
  // At least 1, so that without frames the means are 0 and nothing is divided by zero.
  const double count = std::max<double>(1, static_cast<double>(sorted.size()));
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  // Of 200 sorted frames the p99 is the one at index 198. The :: is needed, as this member hides
  // the free function.
  return ::ToJson(Report{
      .scene = Scene::Current().Name(),
      .frames = sorted.size(),
      .ms_per_frame_mean = Rounded(std::accumulate(sorted.begin(), sorted.end(), 0.0) / count),
      .ms_per_frame_p99 = sorted.empty() ? 0 : Rounded(sorted[sorted.size() * 99 / 100]),
      .ms_per_frame_by_the_clock = Rounded(m_clock / count),
      .ms_per_frame_worst = Rounded(m_worst),
      .peak_memory_mb = Rounded(static_cast<double>(usage.ru_maxrss) / 1024),
      .objects = Lifecycle::LiveObjects(),
  });
}
