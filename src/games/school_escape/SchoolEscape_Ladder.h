#pragma once

#include "characters/bots/WaypointNode.h"
#include "gameplay/items/InventoryManager.h"
#include "gameplay/screen/Kestrin_Direction.h"

// A line on the ground: to the ladder, and once he has it, to where it belongs.
class SchoolEscape_LadderTutoDirection : public Kestrin_Direction {
 public:
  Ref<Component> m_ladder;  // lies there until he has it
  Ref<Transform> ladderTransform, slotTransform;

  void ResolveTarget() override { m_target = m_ladder->object().ActiveSelf() ? ladderTransform : slotTransform; }
  void ClearTarget() { EndTutorial(); }

 protected:
  void Begin() override { Init(); }
};

// A ladder that lies about.
class SchoolEscape_Ladder : public InteractObj {
 public:
  Ref<SchoolEscape_LadderTutoDirection> tuto;

  void Interact() override;
  void Offer();  // it lies here again, as he has lost it
};

// The same in his hands, or rather on his head.
class SchoolEscape_ItemLadder : public ItemKey {
 public:
  Ref<Transform> m_head;
  AnimatorRef m_carrier;

  void Equip() override;
  void Unequip() override;
};

// Where it belongs. Once it stands there, it can be climbed.
class SchoolEscape_LadderContainer : public Component {
 public:
  Ref<Object> ladderObj;           // the one that stands there
  Ref<WaypointNode> waypointWait;  // may be missing
  Ref<SchoolEscape_LadderTutoDirection> tuto;

  void PlaceLadder();
  bool IsPlaced() const { return ladderObj->ActiveSelf(); }

 protected:
  void Wake() override { ladderObj->SetActive(false); }
  void TriggerEntered(Collider& other) override;
};

// On its trigger: here one walks up what is nearly upright.
class SchoolEscape_SteepZone : public Visitors {
 public:
  SchoolEscape_SteepZone() { m_tags = {kPlayerTag, kBotTag}; }

 protected:
  void Came(Collider& who) override { who.Get<CharacterMotor>().MaxStableSlopeAngle = 90; }
  void Went(Collider& who) override { who.Get<CharacterMotor>().MaxStableSlopeAngle = 60; }
};
