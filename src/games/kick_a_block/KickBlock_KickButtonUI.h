#pragma once

#include "characters/Visitors.h"
#include "engine/interface/Group.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "games/kick_a_block/Training_Gear.h"

// The button that offers a kick, and what the player holds where it does.
class KickBlock_KickButtonUI : public Component {
 public:
  Ref<Group> m_kickButton;
  Ref<BrainrotCarrier> m_carrier;  // the player's
  Ref<Training_Gear> m_trainingGear;
  Ref<GearBase> m_luckyBlockGear;
  Ref<Object> m_controls;  // the stick and the jump button

  void SetVisible(bool visible);
  bool IsVisible() const { return m_kickButton->Interactable(); }
  void EnterKickArea();
  void LeaveKickArea();
  void BlockTraining();
  void AllowTraining();
  void HoldStill(bool still);  // he neither walks nor jumps

 protected:
  void Begin() override;
};

// Where blocks are kicked from. Nobody trains there.
class KickBlock_KickAreaTrigger : public Visitors {
 public:
  Ref<KickBlock_KickButtonUI> m_player;

 protected:
  void Came(Collider& /*who*/) override;
  void Went(Collider& /*who*/) override;
};
