#pragma once

#include <chrono>
#include <string>
#include <vector>

class Scene;

// What the program's frames cost, and how long they took: the clock also counts what other programs did meanwhile.
class Statistics {
 public:
  void FrameBegins();
  void FrameEnds();
  std::string ToJson() const;  // of the scene as it is now

 private:
  using Clock = std::chrono::steady_clock;
  static std::chrono::nanoseconds Worked();  // by this thread

  Clock::time_point m_start;
  std::chrono::nanoseconds m_workedBefore{0};
  std::vector<float> m_frames;  // in milliseconds of work
  double m_clock = 0;           // milliseconds in all
  const Scene* m_scene = nullptr;
  double m_opened = 0;
  double m_worst = 0;  // by the clock, from the scene's second second on: in the first one all is new
};
