#pragma once

#include "engine/interface/Canvas.h"
#include "engine/interface/Image.h"

// A hand that taps at something on the screen. It goes along with its target, hides whenever a finger couldn't touch
// that (behind a popup, say), and outlives it.
class HandGesture : public Component {
 public:
  void Build();

  void PointAt(const Transform& target, bool mirrored = false);  // an element of the interface
  void PointAt(Vec2 screenPoint);
  void Hide();
  bool Shows() const { return m_canvas->object().Active(); }

 protected:
  void LateFrame() override;

 private:
  Ref<Canvas> m_canvas;
  Ref<Image> m_hand;
  Ref<const Transform> m_target;
};
