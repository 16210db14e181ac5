#pragma once

#include "engine/objects/Component.h"

// Something that wants to know when the player is near.
class ProximityInteractable {
 public:
  virtual bool IsInRange() const = 0;
  virtual float GetInteractDistance() const = 0;
  virtual Vec3 GetPosition() const = 0;
  virtual bool CanShowPrompt() const = 0;  // false: the player doesn't count as near
  virtual void OnEnterRange() = 0;
  virtual void OnExitRange() = 0;

 protected:
  ~ProximityInteractable() = default;
};

// Looks around the player a few times a second, and tells things that he has come near or has left.
class InteractProximityRegistry {
 public:
  static void Register(ProximityInteractable& target);
  static void Unregister(const ProximityInteractable& target);

  static void StartTracking(const Transform& player);
  static void StopTracking();  // forgets the targets too
  static bool IsTracking();
};
