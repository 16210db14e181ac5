#pragma once

#include "engine/models/Figure.h"
#include "gameplay/machines/RingPad.h"
#include "gameplay/using/AdUnlockTracker.h"

// A pad on which something stands that is to be had for a few advertisements. It is gone once the player has it.
class BaseAdsZone : public RingPad, public AdUnlockListener {
 public:
  BaseAdsZone() { m_duration = 1; }

  bool m_instant = false;  // asks at the first touch
  bool m_isBought = false;

  void UpdateProgress(int current, int required) override;

 protected:
  void Wake() override;
  void OnMotorEnter(CharacterMotor& motor) override;
  void OnRingEmpty() override;
  void Destroyed() override { ReleaseAction.Raise(*this); }
  virtual void Complete();
  void ShowOffer(const std::string& model, float height, float scale);
};

// A mount. It asks at once, so none may stand beside the usual ways.
class MountAdZone : public BaseAdsZone {
 public:
  MountAdZone() { m_instant = true; }

  int m_petId = 1;  // its place in the shop's list

  int Index() const override { return m_petId; }

 protected:
  void Begin() override;
};

// A weapon, which he then has in his hand.
class WeaponAdZone : public BaseAdsZone {
 public:
  void Offer(const std::string& weapon) { Key = weapon; }
  bool IsBought() const;  // here or elsewhere

  int Index() const override { return 0; }  // weapons are known by their names

 protected:
  void Begin() override;
  void Complete() override;
};
