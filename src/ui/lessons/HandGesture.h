#pragma once

#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"

// A hand that taps at something on the screen. It lies beside its target, so that this can be seen, goes along with it,
// hides while a finger couldn't touch it (below a popup, say), and outlives it.
class HandGesture : public Component {
 public:
  void Build();

  void PointAt(const Transform& target, bool mirrored = false);  // an element of the interface
  void PointAt(Vec2 screenPoint);
  void Hide();
  bool Shows() const { return m_canvas->object().Active(); }
  Vec2 Tip() const { return Vec2(m_hand->Position()); }        // where to tap, in screen pixels
  Vec2 Finger() const { return Vec2(m_picture->Position()); }  // where the drawn one ends

 protected:
  void LateFrame() override { Follow(); }

 private:
  void Follow();
  void LayBeside(const Rect& target);

  Ref<Canvas> m_canvas;
  Ref<Rect> m_hand;  // its ring lies on the target
  Ref<Transform> m_picture;
  Ref<const Transform> m_target;
  bool m_follows = false;
  bool m_mirrored = false;
};
