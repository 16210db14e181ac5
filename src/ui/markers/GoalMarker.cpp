/*
 * Sets up a TargetIndicator on the goal from one fixed layout: a coloured pin, the marker's icon
 * on it, and a label. The same parts serve on the screen and at its edge, with other offsets and
 * turns.
 */
#include "ui/markers/GoalMarker.h"

TargetIndicator& MarkGoal(Object& goal, const GoalMarker& marker) {
  constexpr float kTip = 58;  // from the pin's middle
  // 58 + 10 = 68 up: the pin's tip then ends 10 above the goal's point.
  const Vec2 above{0, kTip + 10};
  return goal.With<TargetIndicator>([&](TargetIndicator& indicator) {
    indicator.enableStandardTracking = true;
    indicator.showBoundaryBox = false;
    indicator.parentSize = {150, 200};
    // The counters, with its metres below them, the columns of buttons, and the jump with what is used above it.
    indicator.freeAtTop = 370;
    indicator.freeAtLeft = 185;
    indicator.freeAtRight = 205;
    indicator.freeCorner = {285, 550};
    // The on-screen look names no sprite, so it borrows the pin from the off-screen one, as
    // IndicatorPicture::Show does for a look without a picture.
    indicator.spritePart = {.enabled = true,
                            .offScreenRotates = true,
                            .onScreen = {.colour = marker.colour, .offset = above, .rotation = 180},
                            .offScreen = {.sprite = "pin", .colour = marker.colour}};
    // Here the off-screen look borrows the icon. It doesn't set offScreenRotates, so the icon
    // stays upright while the pin turns towards the goal.
    indicator.objectPart = {.enabled = true,
                            .depth = 1,
                            .onScreen = {.sprite = marker.icon, .size = 0.9f, .offset = above},
                            .offScreen = {.size = 0.9f}};
    indicator.label = {.depth = 2,
                       .textSize = 36,
                       .colour = Colours::White,
                       .edgeDetectOffset = {0, 76},
                       .onScreen = {.hideDescription = true, .offset = {0, 140}},
                       .offScreen = {.hideDescription = true, .offset = {0, 76}}};
  });
}
