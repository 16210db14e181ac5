#pragma once

#include "characters/moving/PlinthNormalMovementState.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/creatures/BrainrotReturnToBase.h"

// How creatures get home from the quarry: one at a time, on the head of somebody who is slower with it.

// Tells everybody what he takes and drops.
class Lucky_BrainrotCarrier : public BrainrotCarrier {
 public:
  bool CarryBrainrot(BrainrotInteract& creature) override;
  void UnequipCarrier() override;
};

// Before each base.
class Lucky_BaseReturnZone : public BrainrotReturnToBase {
 public:
  void ReturnToBase(BrainrotCarrier& carrier, bool isPlayer) override;
};

// Beside a carrier.
class Lucky_InteractUser : public Component {
 public:
  BrainrotInteract* GetHeldBrainrot() const { return m_held.Get(); }
  bool IsHolding() const { return bool(m_held); }

 protected:
  void Wake() override;
  virtual void Expired(PlinthBaseBrainrot& /*creature*/) {}  // in his hands

 private:
  void Take(BrainrotInteract& creature);
  void LetGo();
  void HandleBrainrotExpired(PlinthBaseBrainrot& creature);

  Ref<BrainrotInteract> m_held;
};

class Lucky_PlayerInteractUser : public Lucky_InteractUser {
 public:
  static inline Ref<Lucky_PlayerInteractUser> Instance;
  Ref<Text> m_timeLeft;  // for which he may carry it; over its head
  static void TeleportTo(const Transform& point);

 protected:
  void Wake() override;
  void Frame() override;
  void Expired(PlinthBaseBrainrot& creature) override;

 private:
  void LookHomewards();  // else he runs towards the camera
  void LookOutAgain();   // the same, as he steps out of his house

  std::optional<float> m_homewards;  // how he was turned
  bool m_wasInside = false;
};
