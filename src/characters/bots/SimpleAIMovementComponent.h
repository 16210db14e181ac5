#pragma once

#include "engine/animation/Animator.h"
#include "engine/time/Tween.h"

#include <span>

// Moves a bot by tweens: for crowds and walkers that need no physics. Part of the component that decides where to go.
// The bot has one motion at a time; a new one takes the place of the old.
struct SimpleAIMovementComponent {
  AnimatorRef m_anim;
  Ref<Transform> m_skin;             // the visible model, which hops
  Ref<Transform> m_parentTransform;  // the whole bot
  float m_moveSpeed = 5;             // metres a second; also what a negative speed stands for

  TweenHandle MoveTo(Vec3 point, float speed = -1);  // on the level
  TweenHandle MoveBetween(Vec3 from, Vec3 to, float speed = -1);
  TweenHandle FollowPath(std::span<const Vec3> points, float speed);
  void LookTowards(Vec3 point, bool planar);
  TweenHandle Hop();
  void StopAll();  // and stand

  TweenHandle m_motionHandle;
  TweenHandle m_rotateHandle;
  TweenHandle m_jumpHandle;
};
