#pragma once

#include "engine/navigation/NavGround.h"

#include <filesystem>
#include <memory>
#include <thread>

// Makes a mesh on a thread of its own, or reads it from the file when that was made from the same input.
class NavWork {
 public:
  NavWork(NavGeometry geometry, const NavSettings& settings, std::filesystem::path file);

  uint64_t Input() const { return m_input; }
  std::unique_ptr<NavGround> Take();  // waits until it is done

 private:
  uint64_t m_input;
  std::unique_ptr<NavGround> m_ground;
  std::jthread m_thread;  // ends early with this
};
