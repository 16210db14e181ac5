#pragma once

#include <chrono>
#include <string>
#include <vector>

// How long the program's frames took, and what it needed for them.
class Statistics {
 public:
  void FrameBegins() { m_start = Clock::now(); }
  void FrameEnds() { m_frames.push_back(std::chrono::duration<float, std::milli>(Clock::now() - m_start).count()); }
  std::string ToJson() const;  // of the scene as it is now

 private:
  using Clock = std::chrono::steady_clock;
  Clock::time_point m_start;
  std::vector<float> m_frames;  // in milliseconds
};
