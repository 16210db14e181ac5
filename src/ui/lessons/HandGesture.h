#pragma once

#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"

// A hand that taps at something on the screen. It goes along with its target, hides while a finger couldn't touch that
// (below a popup, say), and outlives it.
class HandGesture : public Component {
 public:
  void Build();

  void PointAt(const Transform& target, bool mirrored = false);  // an element of the interface
  void PointAt(Vec2 screenPoint);
  void Hide();
  bool Shows() const { return m_canvas->object().Active(); }
  Vec2 Tip() const { return Vec2(m_hand->Position()); }  // in screen pixels

 protected:
  void LateFrame() override { Follow(); }

 private:
  void Follow();

  Ref<Canvas> m_canvas;
  Ref<Rect> m_hand;
  Ref<const Transform> m_target;
  bool m_follows = false;
};
