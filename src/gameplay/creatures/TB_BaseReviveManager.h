#pragma once

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "gameplay/creatures/BrainrotCarrier.h"
#include "gameplay/screen/ShieldButton.h"

// Who dies comes back at his own base. The player may first be asked whether he wants to go on where he fell.
class TB_BaseReviveManager : public Component {
 public:
  std::vector<Ref<BrainrotCarrier>> m_interactUsers;  // the player first
  Ref<ShieldButton> m_shield;                         // holds for a moment when he goes on; may be missing
  bool ShowPopup = true;                              // off: nobody asks him
  float m_respawnTime = 2;                            // seconds
  Event<> OnPlayerDied, OnPlayerRevived;

  void Add(BrainrotCarrier& user);  // for scene builders: he can die from now on

 protected:
  void Begin() override;
  void Frame() override;

 private:
  void OnCharacterDeath(CheckpointProgress& progress);
  void RespawnAtBase(CheckpointProgress& progress);
  void RevivePlayerHere();
  void RespawnPlayerAtBase();
  CheckpointProgress& Player() const;

  Ref<Transform> m_here;  // where the player stood last
};
