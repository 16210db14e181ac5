#pragma once

#include "engine/maths/Maths.h"

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>

// A finger on the screen, or the mouse while its button is down. Positions are in screen pixels, from the bottom left.
struct Pointer {
  static constexpr int kMouse = -1;
  int id = 0;
  Vec2 position{0};
  Vec2 moved{0};  // since the last frame
  bool held = false;
  bool wentDown = false;  // in this frame; never together with wentUp, however quick the tap
  bool wentUp = false;
  bool cancelled = false;  // went up because the game was put away: that taps nothing
};

// The mouse's wheel in this frame.
struct Wheel {
  Vec2 position{0};  // of the mouse, in screen pixels
  Vec2 turned{0};    // notches to the right and up
};

enum class Key : uint8_t {
  Unknown,
  A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
  Left, Right, Up, Down, Space, Enter, Escape, Backspace, Delete, Home, End, Tab,
  Count
};

// What the player does with fingers and keys. It changes only at the start of a frame, before anything else runs.
class Input {
 public:
  // Those that are down or went up in this frame, in the order in which they touched the screen.
  static std::span<const Pointer> Pointers();
  static const Pointer* Find(int id);
  // The finger that has been down the longest; once it is up, the place where it was last.
  static const Pointer& Primary();
  static const Wheel& TheWheel();

  static bool Held(Key key);
  static bool Pressed(Key key);  // in this frame; holding it on doesn't press it again
  // The player does something: a finger or a key is down, or was in this frame, or the wheel turns.
  static bool InUse();
  // What was typed in this frame, as UTF-8. Backspace is '\b' and enter '\n'; held keys repeat.
  static const std::string& Typed();
  // The on-screen keyboard, where there is one.
  static void ShowKeyboard(bool show) { s_showsKeyboard = show; }
  static bool ShowsKeyboard() { return s_showsKeyboard; }

  // From -1 to 1: "Horizontal" and "Vertical" are the arrows and WASD. An unknown name reads 0.
  static float Axis(std::string_view name);     // runs up and down smoothly
  static float RawAxis(std::string_view name);  // -1, 0 or 1
  static void DefineAxis(std::string name, std::initializer_list<Key> negative, std::initializer_list<Key> positive);

  // Fed by the window, a tape or a test; the next frame sees it.
  static void PointerDown(int id, Vec2 position);
  static void PointerMoved(int id, Vec2 position);
  static void PointerUp(int id, Vec2 position);
  static void WheelTurned(Vec2 notches, Vec2 position);
  static void KeyDown(Key key);
  static void KeyUp(Key key);
  static void Type(std::string_view text);
  static void LetGo();  // of all fingers and keys: nobody will tell when they go up
  static void Reset();  // nothing is held, nothing waits

 private:
  friend class Loop;
  static void BeginFrame();
  static inline bool s_showsKeyboard = false;
};

// The key's name is that of the enum, whatever its case: "space", "F". Unknown for none.
Key KeyNamed(std::string_view name);
