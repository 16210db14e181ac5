/*
 * Ties each bot's respawn to its walk: Wake sets the spawn point and adds a listener that puts the
 * bot back on its first waypoint. m_bots must be filled before Wake, as entries added later get no
 * listener.
 */
#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "games/colour_bridge/Bridge_PlayerRespawn.h"

// A bot that comes back begins its way anew.
class WaypointRespawnManager : public Component {
 public:
  struct WaypointBotEntry {
    Ref<Bridge_PlayerRespawn> m_checkpoint;
    Ref<BotFollowWaypointsState> m_follow;
    Ref<WaypointNode> m_startWaypoint;
    Ref<Transform> m_spawnPoint;  // none: as it is
  };
  std::vector<WaypointBotEntry> m_bots;

 protected:
  void Wake() override {
    for (const WaypointBotEntry& bot : m_bots) {
      if (!bot.m_checkpoint) continue;
      if (bot.m_spawnPoint) bot.m_checkpoint->SetSpawnPoint(*bot.m_spawnPoint);
      // The entry is copied into the listener, because a reference into m_bots would dangle if the
      // list grew or shrank.
      bot.m_checkpoint->OnRespawned.Add(*this, [bot] {
        if (!bot.m_follow || !bot.m_startWaypoint) return;
        bot.m_follow->SetWaypoint(*bot.m_startWaypoint);
        // A bot that had come to the end of its way would otherwise keep the flag.
        bot.m_follow->Finished = false;
      });
    }
  }
};
