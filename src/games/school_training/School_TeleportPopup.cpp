/*
 * Describes a map by the speeds that its first and last rooms ask for, in whole numbers.
 */
#include "games/school_training/School_TeleportPopup.h"

#include "games/school_training/School_Data.h"

std::string School_TeleportPopup::About(int map) const {
  const auto& rooms = kSchoolMaps->at(static_cast<std::size_t>(map)).rwCheckpoints;
  return fmt::format("<icon=speed> {:.0f} to {:.0f} m/s", rooms.front().asked, rooms.back().asked);
}
