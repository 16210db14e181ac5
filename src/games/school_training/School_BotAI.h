#pragma once

#include "gameplay/bots/Kestrin_BotAIBase.h"
#include "games/school_training/School_FollowWaypointsAI.h"

// Somebody who goes to school, too. Killed, or through with all rooms, he begins anew in the hall.
class School_BotAI : public Kestrin_BotAIBase {
 public:
  Ref<School_FollowWaypointsAI> followWaypoints;

  void ResetBot() override;
  void SetGlobalMultiplier(float multiplier) override { followWaypoints->m_faster = multiplier; }

 protected:
  void Wake() override;
  void Frame() override;
  void OnBotDeath() override { ResetBot(); }

 private:
  Ref<WaypointNode> m_first;
  TweenHandle m_celebrates;
};
