#include "games/floor_race/Floor_TeleportPopup.h"

#include "core/GamePrefs.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"

bool Floor_TeleportPopup::IsUnlocked(int map) const { return GamePrefs::IsMapUnlocked(map); }
void Floor_TeleportPopup::Unlock(int map) { GamePrefs::SetMapUnlocked(map); }

std::string Floor_TeleportPopup::About(int map) const {
  return fmt::format("<icon=speed> {:.0f} m/s", BaseFloor_StateMachineInitializer::SpeedIn(map));
}
