#pragma once

#include "engine/objects/Layer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Shape.h"

#include <vector>

struct btDbvtNode;
struct Obstacle;
struct RigidBody;

// A collider that is switched on, as the physics sees it: where it was when it was last looked at.
struct Placed {
  struct Touch {
    Placed* other;
    uint32_t seen;  // in which round of tests
  };

  Collider* collider;
  Object* object;
  uint64_t order;  // of coming; what happens together happens in this order
  Shape shape;
  Bounds bounds;
  Layer layer;
  bool trigger;
  bool mobile = false;   // it has moved, or may at any time
  bool walks = false;    // a character, who neither carries nor pushes others
  bool moved = false;    // since the last motion
  bool untested = true;  // for what it touches, since it changed
  bool lost = false;     // its place is no number
  uint32_t tested = 0;   // in which round of tests
  Vec3 centreBefore;     // in the last motion
  glm::mat3 axesBefore;
  Bounds swept;  // where it has been since
  uint32_t version = 0;
  std::size_t index = 0;
  btDbvtNode* leaf = nullptr;
  std::vector<Touch> touching;
  uint32_t changes = 0;            // how often it was looked at
  Vec3 size{0};                    // when the bodies last looked
  Vec3 centreOnBody{0};            // the same, for what is part of a body
  Quat turnOnBody = kNoRotation;
  Ref<Object> whole;               // that of the Body which it is a part of, and which hears its contacts too
  RigidBody* simulated = nullptr;  // the body that it is part of, if that moves by itself
  Obstacle* obstacle = nullptr;    // what such bodies meet in its place
  bool noticed = true;             // off: no contact hook hears of it

  // Where something that hung on it has gone since the last motion.
  Vec3 Carry(Vec3 point) const { return moved ? shape.ToWorld((point - centreBefore) * axesBefore) : point; }
  Vec3 CarryDirection(Vec3 v) const { return moved ? shape.axes * (v * axesBefore) : v; }
};

// All colliders that are switched on, found by place. For the parts of the engine; game code asks Physics.
class Space {
 public:
  static Placed& Enter(Collider& collider);
  static void Leave(Placed& placed);
  static void SetTrigger(Placed& placed, bool trigger);
  static void Look();                  // at all that was moved
  static void LookAt(Placed& placed);  // it was moved or has another shape
  static const std::vector<Placed*>& All();
  static std::vector<Placed*>& Moved();  // solid ones, since the last motion
  static void MotionIsOver();
  static uint32_t Departures();  // while this number stays the same, every Placed is still there

  enum What { kSolid = 1, kTriggers = 2, kBoth = 3 };
  // Visits what may be in the bounds, or may be met by them on the way.
  template <class Visit>
  static void ForEachNear(const Bounds& bounds, What what, const Visit& visit) {
    Search(bounds, kZero, what, Call<Visit>, &visit);
  }
  template <class Visit>
  static void ForEachAlong(const Bounds& bounds, Vec3 motion, What what, const Visit& visit) {
    Search(bounds, motion, what, Call<Visit>, &visit);
  }

 private:
  using Visitor = void (*)(const void* visit, Placed& placed);
  template <class Visit>
  static void Call(const void* visit, Placed& placed) {
    (*static_cast<const Visit*>(visit))(placed);
  }
  static void Search(const Bounds& bounds, Vec3 motion, What what, Visitor visitor, const void* visit);
};
