#pragma once

#include "characters/moving/PlinthNormalMovementState.h"
#include "engine/objects/Object.h"

// What an item does while the player has it in use.
class ItemBase : public Component {
 public:
  Ref<Transform> handParent;  // where it hangs while it is held
  Place m_inHand;
  bool isHolderItem = true;  // seen only while it is held

  virtual void Equip();
  virtual void Unequip() { SetVisible(false); }
  virtual void Use() = 0;
  void SetVisible(bool visible) {
    if (isHolderItem) object().SetActive(visible);
  }
};

// Raises one of the runner's abilities while it is on, and takes back just what it has added.
class BuffItem : public ItemBase {
 public:
  void Equip() override;
  void Unequip() override;
  void Use() override {}

 protected:
  virtual float& Ability(PlinthNormalMovementState& runner) const = 0;
  virtual float Multiplier() const = 0;
  void Destroyed() override { Unequip(); }

 private:
  Ref<PlinthNormalMovementState> normalMovement;
  float m_added = 0;
};

class G4_ItemJumpHigh : public BuffItem {
 public:
  float highMultiplier = 1.4f;

 protected:
  float& Ability(PlinthNormalMovementState& runner) const override { return runner.JumpUpSpeed; }
  float Multiplier() const override { return highMultiplier; }
};

class G4_ItemSpeed : public BuffItem {
 public:
  float speedMultiplier = 1.4f;

 protected:
  float& Ability(PlinthNormalMovementState& runner) const override { return runner.MaxStableMoveSpeed; }
  float Multiplier() const override { return speedMultiplier; }
};

// Opens one door, and is gone.
class ItemKey : public ItemBase {
 public:
  void Use() override;
};
