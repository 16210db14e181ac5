#pragma once

#include "engine/graphics/Texture.h"

#include <functional>
#include <string>

struct SDL_Window;

// Where the picture appears: a window, or memory alone when there is no display. A program that never opens it
// plays the same game and never touches the graphics library.
class Screen {
 public:
  struct Settings {
    int width = 540;
    int height = 960;
    bool window = true;  // false: no display needed
    bool fits = false;   // smaller in the same shape, where the display has less room
    std::string title = "Arcade";
  };
  static bool Open(const Settings& settings);  // false, with a log line, when the machine can't
  static void Close();
  static bool IsOpen();

  // In pixels; without a screen, what the game would have.
  static int Width();
  static int Height();
  static float Aspect() { return static_cast<float>(Width()) / static_cast<float>(Height()); }
  static void SetSize(int width, int height);  // without a window; a window is sized by its user

  // What is drawn over the world each frame, in the order of joining: the interface. It finds blending on, the
  // depth test off, and leaves the rest of OpenGL's state as it likes.
  static void DrawOverWorld(std::function<void()> draw);

  static Picture Read();    // what the player sees now
  static bool IsReading();  // it is being drawn for that: nothing may be missing
  static bool IsSoftware();  // the processor draws
  static bool IsSmooth();   // there is time for smooth edges: not without a graphics card, but for pictures that stay
  static bool Save(const std::string& pngFile) { return Read().Save(pngFile); }

  static SDL_Window* Window();
  static void SetIcon(Picture icon);  // of its window
  static int Generation();  // grows with every opening: names of OpenGL objects from before are void
};
