/*
 * Gives the shared map popup its words and its test for a room: map 0 takes any speed, the others
 * need 10 m/s or more.
 */
#include "games/floor_race/Floor_TeleportPopup.h"

#include "games/floor_race/BaseFloor_StateMachineInitializer.h"

std::string Floor_TeleportPopup::About(int map) const {
  return fmt::format("<icon=speed> {:.0f} m/s{}", BaseFloor_StateMachineInitializer::SpeedIn(map),
                     IsReadyFor(map) ? "" : ": too slow!");
}

// Slower, he wouldn't get from shelter to shelter there.
bool Floor_TeleportPopup::IsReadyFor(int map) const {
  constexpr float kSpeed = 10;
  return map == 0 || BaseFloor_StateMachineInitializer::SpeedIn(map) >= kSpeed;
}
