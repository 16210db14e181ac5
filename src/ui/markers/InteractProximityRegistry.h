#pragma once

#include "engine/objects/Component.h"

#include <vector>

// Something that wants to know when the player is near.
class ProximityInteractable {
 public:
  virtual bool IsInRange() const = 0;
  virtual float GetInteractDistance() const = 0;
  virtual Vec3 GetPosition() const = 0;
  virtual bool CanShowPrompt() const { return true; }  // false: the player doesn't count as near
  virtual void OnEnterRange() = 0;
  virtual void OnExitRange() = 0;

 protected:
  ~ProximityInteractable() = default;
};

// Looks around the player a few times a second, and tells things that he has come near or has left.
class ProximityScan {
 public:
  explicit ProximityScan(bool flat) : m_flat(flat) {}

  void Register(ProximityInteractable& target);
  void Unregister(const ProximityInteractable& target);
  void StartTracking(const Transform& player) { m_player = player; }
  bool IsTracking() const { return bool(m_player); }
  float DistanceTo(const ProximityInteractable& target) const;
  void LookAround();

 private:
  bool m_flat;  // heights don't count
  std::vector<Ref<ProximityInteractable>> m_targets;
  Ref<const Transform> m_player;
  int m_frame = 0;
};

// For usable things with a button over them.
class InteractProximityRegistry {
 public:
  static void Register(ProximityInteractable& target);
  static void Unregister(const ProximityInteractable& target);

  static void StartTracking(const Transform& player);
  static void StopTracking();  // forgets the targets too
  static bool IsTracking();
  static float DistanceTo(const ProximityInteractable& target);  // while tracking
};

// For things that are near also when the player stands above or below them: machines to train on, people to trade with.
using Kestrin_Interactable = ProximityInteractable;
class Kestrin_InteractRegistry {
 public:
  static void Register(Kestrin_Interactable& target);
  static void Unregister(const Kestrin_Interactable& target);

  static void StartTracking(const Transform& player);
  static void StopTracking();  // forgets the targets too
  static bool IsTracking();
  static float HorizontalDistanceTo(const Kestrin_Interactable& target);
};
