#pragma once

#include "games/obby_course/Obby_CourseManager.h"
#include "games/obby_course/PressurePlate.h"

#include <array>

// A door that two plates open for good when both are down. Nobody stands on both: while the player is on one, a bot
// comes from where he can't see and goes to the other.
class Obby_PlatePuzzle : public Component {
 public:
  std::array<Ref<PressurePlate>, 2> m_plates;
  std::array<Ref<WaypointNode>, 2> m_plateWaypoints;  // on each of them
  Ref<WaypointNode> m_centerWaypoint;                 // from where bots go to a plate
  std::vector<Ref<WaypointNode>> m_botSpawnpoints;    // they lead to the centre
  Ref<Object> m_door;
  Ref<Obby_CourseManager> m_manager;

  int m_activatedPlates = 0;
  Ref<Obby_BotController> m_bot;  // that helps; none: nobody does
  int m_currentPlateIndex = -1;   // the player's

  void SpawnBot(WaypointNode& point);

 protected:
  void Wake() override;

 private:
  void OnPlateOn(PressurePlate& plate);
  void OnPlateOff(PressurePlate& plate);
  void CallBot();
  void LoseBot();
  void ReleaseBot();
};
