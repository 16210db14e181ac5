#include "games/school_training/School_TeleportPopup.h"

#include "core/GamePrefs.h"
#include "games/school_training/School_Data.h"

bool School_TeleportPopup::IsUnlocked(int map) const { return GamePrefs::IsMapUnlocked(map); }
void School_TeleportPopup::Unlock(int map) { GamePrefs::SetMapUnlocked(map); }

std::string School_TeleportPopup::About(int map) const {
  const auto& rooms = kSchoolMaps->at(static_cast<std::size_t>(map)).rwCheckpoints;
  return fmt::format("<icon=speed> {:.0f} to {:.0f} m/s", rooms.front().asked, rooms.back().asked);
}
