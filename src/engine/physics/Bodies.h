#pragma once

class Body;
class Joint;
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
  static void ColliderChanged(Placed& placed);  // it came, goes, or has another shape
  static void Wake(const Bounds& bounds);       // who lies still there and would notice nothing

 private:
  static void Step();
  static void Renew(Body& body);
  static void MeetSurroundings(const Body& body);
  static void Hold(Joint& joint);
  static void Release(Joint& joint);
  static const bool s_joined;
};
