#pragma once

#include "characters/player/PlayerView.h"

// His own eyes. They turn by themselves to what matters now, and see him from outside once he is caught.
class Dig_CamController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static inline Ref<Dig_CamController> Instance;

  Ref<PlayerView> virtualCam;

  Transform& MainCam() const;  // where he looks from, and to
  void SetEyes(bool crouching);
  void SetDeathView(bool on);  // and back: level again
  // At 90 degrees a second; whatever he turned to before is forgotten.
  void LookAtTarget(const Transform& target) { LookAtPoint(target.Position()); }
  bool LookAtPoint(Vec3 point);  // false: he looks there already
  void LookAlong(Vec3 way);      // level, and at once
  bool IsTurning() const { return m_turns; }
  bool IsHis() const;  // he has turned it himself a moment ago, and nothing else since
  bool HasLookedAbout() const { return m_hasLookedAbout; }  // by himself, in this visit or an earlier one

 protected:
  void Wake() override;
  void Frame() override;
  void TurnedOff() override { LetGo(); }

 private:
  void Turn();
  void NoticeDrags();
  void LetGo();  // drags turn the view again

  bool m_turns = false, m_hasLookedAbout = false;
  Vec2 m_goal{0};                  // pitch and yaw
  double m_turnedAt = -kInfinity;  // by himself
  float m_dragged = 0;             // so far, then
  TweenHandle m_distance;
};
