#pragma once

class Collider;
struct Placed;

// Who touches whom, and the hooks that tell it. Looks again only at what has moved.
class Contacts {
 public:
  static void SwitchedOff(Placed& placed);
  static void TriggerChanged(Placed& placed);
  static void Destroyed(Collider& collider);
  // To be called when the physics is whole again after one of the above: the hooks may do anything.
  static void TellChanges();
};
