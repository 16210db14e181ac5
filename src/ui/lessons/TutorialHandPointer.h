#pragma once

#include "ui/lessons/HandGesture.h"
#include "ui/markers/GuideLine.h"

// Shows the player where to go and what to tap. A scene has one, from its first use on: its tutorials and rules share
// it.
//
//   TutorialHandPointer::ShowGuideLine(player.transform(), shop.transform());
//   TutorialHandPointer::AttachPointGesture(buyButton.transform());
class TutorialHandPointer : public Component {
 public:
  static inline Ref<TutorialHandPointer> Instance;  // none before its first use

  Ref<Object> m_tapGesture;
  Ref<HandGesture> m_pointGesture;
  Ref<GuideLine> m_line;

  void Build();

  // Over the ground, from one thing to another.
  static void ShowGuideLine(const Transform& start, const Transform& end);
  static void HideGuideLine();

  // The hand, at an element of the interface; a mirrored one reaches there from the left.
  static void AttachPointGesture(const Transform& target) { ShowPointAt(target, false); }
  static void ShowPointAt(const Transform& target, bool mirrored);
  static void ShowPointAtPosition(float x, float y, float z = 0);  // in screen pixels
  // Glides there and back for as long as each frame asks for it, but not over popups: something is to be dragged.
  static void ShowDrag(Vec2 from, Vec2 to);
  static void HidePointGesture();
  static void ResetPointGesture() { HidePointGesture(); }

  static void HideAll();                    // the hand and the line
  static void SetTapVisible(bool visible);  // "tap anywhere"

 protected:
  void Wake() override;

 private:
  static TutorialHandPointer& Shared();
};
