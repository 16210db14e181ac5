#pragma once

#include "engine/time/Time.h"

#include <cstdint>
#include <vector>

union SDL_Event;

// The player's end of the program: turns what the system tells its window into touches, keys and hooks.
class Window {
 public:
  Window();

  // Handles what has come since the last call. While the window is hidden it waits until it is seen again.
  // False: the player has closed it.
  bool Update();

 private:
  bool Handle(const SDL_Event& event);
  void SetHidden(bool hidden);
  int FingerOf(int64_t touch);

  std::vector<int64_t> m_fingers;  // on the screen, by their place
  bool m_hidden = false;
  PauseReason m_pause;
};
