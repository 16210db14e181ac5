#pragma once

// Who wakes and begins before whom, and goes first in each frame. Within a step the order of the scene counts.
//   static constexpr int kPriority = WakeOrder::Owners;
struct WakeOrder {
  static constexpr int Place = -50;      // the program and the scene itself: settings, sky, the mesh to walk on
  static constexpr int Stored = -40;     // what is kept of a game
  static constexpr int Registers = -30;  // where others sign in, or from which they borrow, when they wake
  static constexpr int Owners = -20;     // what others read or listen to when they wake
  static constexpr int Bodies = -10;     // what a character's other parts build upon
  static constexpr int Everybody = 0;
  static constexpr int Games = 10;  // who needs all others awake: the game itself
};
