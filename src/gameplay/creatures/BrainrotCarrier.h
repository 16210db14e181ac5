#pragma once

#include "characters/gear/GearController.h"
#include "gameplay/creatures/BrainrotCarrierGear.h"

class Brainrot_BaseManager;
class DeadMovementState;

// On a character who fetches creatures: those on his head, and the few at his toolbar, of which he can wear one and set
// it down on a slot.
//
// While he has any on his head he can't change his gear.
class BrainrotCarrier : public Component {
 public:
  Ref<GearController> m_gearController;
  Ref<BrainrotCarrierGear> m_stackedCarrierGear;
  Ref<Brainrot_BaseManager> m_owningBase;
  std::vector<Ref<BrainrotInteract>> m_currentHoldingBrainrots;  // on the toolbar, the oldest first
  Ref<BrainrotInteract> m_currentEquippedBrainrot;               // of these, the one that he wears
  bool HoldingBrainrot = false;                                  // he wears one
  int UserId = 0;                                                // see BrainrotInteractUsers
  bool StopCount = true;  // what he carries stays; false: it may still leave the world on his head
  bool CanTakeBrainrot = true;
  int MaxBrainrotOnToolbar = 5;
  Ref<DeadMovementState> m_deathEvent;
  Event<> OnPlaceBrainrotPlate;  // the last one on his head has left the world

  bool CanCarry(const BrainrotInteract& creature) const;
  virtual bool CarryBrainrot(BrainrotInteract& creature);  // false: he can't, and nothing has changed
  virtual void AddToToolbarAndEquip(BrainrotInteract& creature);
  // One too many, and the oldest is gone for good. The player is told.
  virtual void AddToToolbar(BrainrotInteract& creature);
  virtual void RemoveFromCarrier(BrainrotInteract& creature);
  virtual void ConsumeEquippedBrainrot();  // it leaves the toolbar, for a slot
  virtual void DeliverCarried();           // from the head to the toolbar
  virtual void ReequipCarrier(bool on);
  virtual BrainrotInteract* GetEquippedBrainrot() const { return m_currentEquippedBrainrot.Get(); }
  virtual void UnequipCarrier();  // drops them

  void Wear(BrainrotInteract& creature);  // one from the toolbar
  void UnequipCarrierIfEquipped();
  void ReleaseBrainrot(PlinthBaseBrainrot& creature);  // one on his head has left the world
  void SetTakeBlocked(bool blocked) { CanTakeBrainrot = !blocked; }
  void HandleGearEquipState(GearBase& gear, bool equipped);
  bool IsPlayer() const { return UserId == 0; }

 protected:
  void Wake() override;

 private:
  void TellWhoGoes(const PlinthBaseBrainrot& creature) const;
};
