#pragma once

#include "engine/interface/Control.h"

// A stick on the screen. Its object is the area that takes the touches.
class Joystick : public Control, public DragReceiver {
 public:
  enum class AxisOptions { Both, Horizontal, Vertical };

  float handleRange = 1;  // how far the handle goes, in halves of the background
  float deadZone = 0;     // up to here the stick counts as let go
  AxisOptions axisOptions = AxisOptions::Both;
  bool snapX = false;  // nothing between left, none and right
  bool snapY = false;
  Ref<Rect> background;
  Ref<Rect> handle;

  float Horizontal() const { return snapX ? Snapped(0) : m_input.x; }
  float Vertical() const { return snapY ? Snapped(1) : m_input.y; }
  void ResetInput();  // it rests until the finger moves on, and begins anew from where that is

  void Pressed(const Touch& touch) override;
  void Dragged(const Touch& touch) override;
  void Released(const Touch& touch) override;

 protected:
  void Wake() override;
  void TurnedOff() override { LetGo(); }
  virtual void TakenHold(const Touch& /*touch*/) {}
  virtual void LetGo();

 private:
  float Snapped(int axis) const;

  std::optional<int> m_finger;  // the one that holds it
  bool m_beginsAnew = false;
  Vec2 m_input{0};
};
