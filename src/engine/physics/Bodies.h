#pragma once

class Body;
class Joint;
class Object;
class btRigidBody;
struct Bounds;
struct Placed;

// The simulation of what has weight. It knows the solid colliders near its bodies and nothing else: a scene without
// bodies doesn't pay for them.
class Bodies {
 public:
  static void Join(Body& body);
  static void Leave(Body& body);
  static void Join(Joint& joint);
  static void Leave(Joint& joint);
  static void ColliderChanged(Placed& placed);     // it came, goes, or has another shape, layer or body
  static bool HasShifted(const Placed& placed);    // on the body that it is part of
  static void PartsChanged(const Object& object);  // it has another parent, or its Body was switched
  static void LayersChanged();                     // who touches whom
  static void Wake(const Bounds& bounds);          // who lies still there and would notice nothing

 private:
  static void Step();
  static bool IsOutdated(const Body& body);
  static void Renew(Body& body);
  static void MeetSurroundings(const Body& body);
  static void Hold(Joint& joint);
  static void Release(Joint& joint);
  static void Release(const btRigidBody& body);
  static const bool s_joined;
};
