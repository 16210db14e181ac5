#pragma once

#include "engine/objects/Object.h"

#include <vector>

// A finger on the interface or on something in the world.
struct Touch {
  int finger = 0;
  Vec2 position{0};    // in screen pixels, from the bottom left
  Vec2 moved{0};       // since the last call
  Ref<Object> target;  // what lies under it now; none for the bare world
};

// For components that want to know of fingers on their object: an element that catches pointers itself or has
// something on it that does, or a thing in the world with a solid collider.
class TouchReceiver {
 public:
  virtual void TouchEntered(const Touch& /*touch*/) {}
  virtual void TouchLeft(const Touch& /*touch*/) {}  // also while the finger stays down
  virtual void Pressed(const Touch& /*touch*/) {}
  virtual void Released(const Touch& /*touch*/) {}  // wherever the finger has gone by then
  virtual void Clicked(const Touch& /*touch*/) {}   // let go where it was pressed, and not dragged anywhere

 protected:
  ~TouchReceiver() = default;
};

// The same for fingers that move. At most one call a frame and finger, with the whole way since the last.
class DragReceiver {
 public:
  // Asked as a drag begins. What can't go along leaves it to the next below that can, if there is any.
  virtual bool Follows(const Touch& /*touch*/) const { return true; }
  virtual void DragBegan(const Touch& /*touch*/) {}
  virtual void Dragged(const Touch& touch) = 0;
  virtual void DragEnded(const Touch& /*touch*/) {}

 protected:
  ~DragReceiver() = default;
};

// For a button that lies where thumbs steer: who pushes on from it steers.
class TapsOnly : public DragReceiver {
 public:
  bool Follows(const Touch& /*touch*/) const override { return false; }
  void Dragged(const Touch& /*touch*/) override {}

 protected:
  ~TapsOnly() = default;
};

class Touches {
 public:
  static bool OverInterface(Vec2 screenPoint);
  // Every element under the point that catches pointers, the topmost first.
  static void HitsAt(Vec2 screenPoint, std::vector<Object*>& hits);
  // Where the point is on the plane of an element, in its local units; none if that can't be seen from here.
  static std::optional<Vec2> PointOn(const Object& element, Vec2 screenPoint);

  // Something appears over all else. Taps where fingers have just been don't reach it until it can have been seen: they
  // are meant for what was there.
  static void Cover(Object& by);

  // For a key that does the same as a button: taps it, if a finger could.
  static void TapForKey(Object& button);

  static void Update();  // once a frame, by the canvases
};
