#pragma once

#include "engine/objects/Component.h"
#include "games/prison_dig/Dig_Assets.h"

class Dig_BaseInteract;
class Dig_HandControl;
class Dig_Inventory;
class PlinthPlayerBrain;

// The prisoner through whose eyes one looks: what he looks at he can use, else what is in his hand.
class Dig_Player : public Component {
 public:
  static inline Ref<Dig_Player> Instance;

  Ref<PlinthPlayerBrain> plinthBrain;
  Ref<Dig_Inventory> inventory;
  Ref<Dig_HandControl> handControl;
  bool invisibility = false;  // he has just come back: nobody sees or catches him

  // The same one again puts it away; so does none.
  void SetHeldItem(const Dig_ItemTool_SO* item);
  void Hold(const Dig_ItemTool_SO& item);  // whatever was in his hand
  const Dig_ItemTool_SO* HeldItem() const { return heldItem; }
  Dig_BaseInteract* AimedInteract() const { return aimedInteract.Get(); }
  void RefreshFocus();  // what he looks at has changed

  void PressInteract();
  void SetCrouch(bool crouch);
  bool IsCrouching() const { return isCrouching; }

  void Dead();  // caught. Nothing for who is dead already, or has just come back
  void Revive(bool keepHeldItem);
  bool IsDead() const { return isDead; }
  void ShowHimself(bool shown);  // alive he would be in his own way

 protected:
  void Wake() override;
  void Frame() override;

 private:
  void Look();
  void Aim(Dig_BaseInteract* at);
  void Eat(const Dig_FoodData_SO& food);

  bool isDead = false, isCrouching = false;
  Ref<Dig_BaseInteract> aimedInteract;
  Vec3 m_aimedAt{0};  // where he has seen it last
  const Dig_ItemTool_SO* heldItem = nullptr;
  TweenHandle m_grace;
};
