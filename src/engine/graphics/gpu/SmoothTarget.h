#pragma once

// Draws with several samples a pixel, so that edges are smooth, and puts the result on the screen.
class SmoothTarget {
 public:
  unsigned Get(int width, int height);  // the framebuffer to draw into
  void Show();                          // copies it to the screen

 private:
  unsigned m_target = 0, m_parts[2] = {0, 0};
  int m_width = 0, m_height = 0, m_screen = 0;
};
