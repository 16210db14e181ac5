#pragma once

#include "ui/GuideLine.h"
#include "ui/HandGesture.h"

// Shows the player where to go and what to tap. One for a scene; all of its steps and games share it.
class TutorialHandPointer : public Component {
 public:
  static inline Ref<TutorialHandPointer> Instance;

  Ref<Object> m_tapGesture;  // "tap anywhere"
  Ref<HandGesture> m_pointGesture;
  Ref<GuideLine> m_line;

  void Build();

  void ShowGuideLine(const Transform& start, const Transform& end);  // over the ground
  void HideGuideLine();

  // The hand, at elements of the interface.
  void AttachPointGesture(const Transform& target) { ShowPointAt(target, false); }
  void ShowPointAt(const Transform& target, bool mirrored);
  void ShowPointAtPosition(float x, float y, float z = 0);  // in screen pixels
  void HidePointGesture();
  void ResetPointGesture() { HidePointGesture(); }

  void HideAll();  // the hand and the line
  void SetTapVisible(bool visible);

 protected:
  void Wake() override;
};
