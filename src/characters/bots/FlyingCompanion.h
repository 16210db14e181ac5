#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/BoxCollider.h"

// A small creature that roams about in its flight area, comes to see the player now and then, and flies round what is
// in its way.
class FlyingCompanion : public Component {
 public:
  Ref<BoxCollider> flightArea;
  Ref<Transform> player;  // may be missing
  float moveSpeed = 6;    // metres a second
  float turnSharpness = 3;
  float pickNewTargetInterval = 4;      // seconds
  float targetReachedThreshold = 1.5f;  // metres
  float visitPlayerChance = 0.3f;
  float visitPlayerRadius = 5;
  float bobAmplitude = 0.3f;
  float bobFrequency = 1;  // times a second
  float maxLeanAngle = 20;
  float leanSharpness = 4;
  Ref<Transform> graphicRoot;  // leans into turns; none: its own object
  LayerMask obstacleMask = kDefaultLayer;
  float avoidCastRadius = 0.6f;
  float avoidCastDistance = 5;
  float avoidStrength = 3;  // with which it turns away
  int avoidFeelerCount = 6;
  AnimatorRef m_animator;

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;

 private:
  void PickTarget();
  Vec3 AvoidObstacles(Vec3 direction) const;
  bool IsFree(Vec3 direction) const;
  void Lean();

  Vec3 m_target{0};
  Vec3 m_direction = kForward;  // turns bit by bit, so that it flies in curves
  float m_bob = 0;              // in turns
  float m_lean = 0;             // degrees
};
