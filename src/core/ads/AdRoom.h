#pragma once

// What the advertisements that stand beside the game leave free: on the smallest screen a rectangle hides the upper
// part and a banner the lower edge. What shows together with them keeps to the room between, 620 units high.
struct AdRoom {
  static constexpr float kTop = 540, kBottom = 110;
  static constexpr float kMiddle = (kBottom - kTop) / 2;  // from the middle of the screen, whatever its height
  static constexpr float kList = 430;                     // of a dialog that holds a scrolling list and nothing else
};
