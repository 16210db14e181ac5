#pragma once

#include "characters/bots/WaypointNode.h"
#include "engine/effects/Trail.h"
#include "engine/physics/Body.h"
#include "gameplay/using/InteractObj.h"

#include <optional>

class SchoolEscape_Basketball;

// Where the ball lies. It is offered again after each throw.
class SchoolEscape_BasketballShelf : public InteractObj {
 public:
  Ref<SchoolEscape_Basketball> sceneBall;
  Ref<Object> m_shown;   // the ball as it lies here
  bool hasBall = false;  // he has it

  void Interact() override;
  void TakeBack();
};

// What it has to hit.
class SchoolEscape_BallTarget : public Component {
 public:
  Event<> onBallHit;
  Ref<WaypointNode> waypointWait;  // may be missing

  void RegisterHit();
};

// The ball, from his hands on: he throws it where he looks. That is at its target, until he turns the view himself.
class SchoolEscape_Basketball : public Component {
 public:
  float throwForce = 15;
  float lifeTime = 4;  // seconds until a throw has missed
  Ref<Object> m_hand;  // what it hangs on until then
  Place m_inHand{.at = {0, -0.74f, 1.35f}};
  Vec3 m_aim{0};  // the middle of its target
  Ref<SchoolEscape_BasketballShelf> shelf;
  Event<> OnTaken, OnEnded;

  void Take();
  void Throw();
  void EndBall();
  bool IsHeld() const { return object().ActiveSelf() && !m_thrown; }

 protected:
  void Frame() override;
  void TriggerEntered(Collider& other) override;
  void ContactBegan(Collider& other) override;

 private:
  void LookAtTarget();
  bool HasTurned() const;  // his view, himself, since he took it
  Vec3 WayToTarget(Vec3 from) const;

  float m_flown = 0;
  bool m_thrown = false;
  std::optional<Vec2> m_shown;  // pitch and yaw that it has given his view last
};
