#include "engine/program/Statistics.h"

#include "engine/data/Record.h"
#include "engine/objects/Lifecycle.h"
#include "engine/scenes/Scene.h"

#include <algorithm>
#include <numeric>
#include <sys/resource.h>

namespace {

struct Report {
  std::string scene;
  std::size_t frames;
  double ms_per_frame_mean;
  double ms_per_frame_p99;
  double peak_memory_mb;
  int objects;
};

double Rounded(double value) { return std::round(value * 1000) / 1000; }

}  // namespace

std::string Statistics::ToJson() const {
  std::vector<float> sorted = m_frames;
  std::ranges::sort(sorted);
  const double count = std::max<double>(1, static_cast<double>(sorted.size()));
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  return ::ToJson(Report{
      .scene = Scene::Current().Name(),
      .frames = sorted.size(),
      .ms_per_frame_mean = Rounded(std::accumulate(sorted.begin(), sorted.end(), 0.0) / count),
      .ms_per_frame_p99 = sorted.empty() ? 0 : Rounded(sorted[sorted.size() * 99 / 100]),
      .peak_memory_mb = Rounded(static_cast<double>(usage.ru_maxrss) / 1024),
      .objects = Lifecycle::LiveObjects(),
  });
}
