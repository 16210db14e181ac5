#pragma once

#include "engine/maths/Maths.h"
#include "engine/objects/Ref.h"

#include <vector>

// One finger on the interface or on something in the world.
struct Touch {
  int finger = 0;
  Vec2 position{0};  // in screen pixels, from the bottom left
  Vec2 moved{0};     // since the last call; at most one a frame
  Ref<Object> target;  // what lies under the finger now
};

// For components that want to know of fingers on their object: an interface element that catches pointers, or a
// thing in the world with a solid collider. The calls also come for what lies on top inside of the element.
class TouchReceiver {
 public:
  virtual void TouchEntered(const Touch& /*touch*/) {}
  virtual void TouchLeft(const Touch& /*touch*/) {}  // also while held
  virtual void Pressed(const Touch& /*touch*/) {}
  virtual void Released(const Touch& /*touch*/) {}  // wherever the finger is by then
  virtual void Clicked(const Touch& /*touch*/) {}   // released where it was pressed, and not dragged away

 protected:
  ~TouchReceiver() = default;
};

class DragReceiver {
 public:
  virtual void DragBegan(const Touch& /*touch*/) {}
  virtual void Dragged(const Touch& touch) = 0;  // with the whole way since the last call
  virtual void DragEnded(const Touch& /*touch*/) {}

 protected:
  ~DragReceiver() = default;
};

class Touches {
 public:
  static bool OverInterface(Vec2 screenPoint);
  // Every element under the point that catches pointers, the topmost first.
  static void HitsAt(Vec2 screenPoint, std::vector<Object*>& hits);
};
