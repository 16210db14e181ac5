#pragma once

#include "collections/zones/CheckpointShopZonePlacer.h"
#include "core/MoneyGainEffect.h"
#include "gameplay/screen/WinPopup.h"
#include "games/colour_bridge/BridgeCourse.h"
#include "games/colour_bridge/Bridge_PlayerRespawn.h"
#include "games/colour_bridge/Bridge_TeleportZone.h"

// The player's way over the lake: where he comes back, what comes next, and what it is worth to arrive.
class BridgeRun : public Component {
 public:
  static constexpr int kFinishPays = 100;  // the pads on the way pay as much each
  static constexpr int kWrongDoors = 5;    // then the pad past the sums is there for who can't do them, too

  bridge::Course m_course;
  Ref<Bridge_PlayerRespawn> m_player;
  std::vector<Ref<Bridge_TeleportZone>> m_pads;  // each leads past a part that he has been through before
  Ref<MoneyGainEffect> m_pays;
  Ref<WinPopup> m_popup;
  Ref<Transform> m_next;  // is put over what has to be reached
  Ref<CheckpointShopZonePlacer> m_skins;

 protected:
  void Wake() override;

 private:
  void OnFlagReached(std::size_t flag);
  void OnWrongAnswer();
  void Finish();  // he stands until he is asked to go on: a thumb on the stick would carry him off
  void BeginAnew();
  void PointAhead();
  std::optional<Vec3> NextGoal() const;  // none where he has to think
  Bridge_TeleportZone& PadPastTheSums() const { return *m_pads.at(2); }

  int m_wrongDoors = 0;
};
