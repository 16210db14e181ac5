/*
 * Gives tests a player who finds his own way through a stretch of rooms. RunThrough turns the
 * layout and rules of the rooms into waypoints, then steers along them until the cups increase, he
 * dies or time is up. The base class is a template parameter, so its members are reached through
 * Visit:: or this->.
 */
#pragma once

#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "games/keyboard_escape/DeskCourse.h"
#include "games/keyboard_escape/DeskRules.h"
#include "games/keyboard_escape/DeskScreen.h"

// Somebody who runs through the rooms as one does who sees where the pits are.
template <class Visit>
class DeskRun : public Visit {
 protected:
  static KeyboardEscape_GameManager& Game() { return *KeyboardEscape_GameManager::Instance; }
  static KB_RoomRespawnManager& Returns() { return *Game().m_respawn; }
  static KB_SpeedTraining& Training() { return *FindInScene<KB_SpeedTraining>(); }
  static MoneyLevelBar& Levels() { return *FindInScene<MoneyLevelBar>(); }
  static MoneyController& Cups() { return *FindInScene<Wallet>()->cups; }
  static bool IsDead() { return Visit::Me().template Get<KillableFlag>().IsDead; }
  static bool IsAtBase() { return Visit::Me().Position().x < 0; }

  // From the first of these rooms past all pits to the cup of the last; whether he has it.
  bool RunThrough(int first, int last, float seconds) {
    std::vector<Vec3> way;
    for (int room = first; room <= last; ++room) {
      // Whoever already stands in the first room skips the point before its door, which would lead
      // him back out.
      if (room > first || IsAtBase()) way.push_back({desk::RoomAt(room) - 2, 0, desk::DoorAt(room)});
      way.push_back({desk::RoomAt(room) + 7, 0, desk::DoorAt(room)});
      for (int i = 0; i < 3; ++i) {
        const float free = (i + room) % 2 ? -1.6f : 1.6f;
        const float at = desk::RoomAt(room) + desk::kSafe + 15 + 16 * static_cast<float>(i);
        const float half = kDeskRules->rooms[static_cast<std::size_t>(room)].pit / 2;
        way.push_back({at - half - 1, 0, free});
        way.push_back({at + half + 0.5f, 0, free});
      }
    }
    way.push_back(Game().m_cupTriggers[static_cast<std::size_t>(last)]->Position());
    std::size_t next = 0;
    const double before = Cups().m_totalMoney;
    this->Until(
        seconds, [&] { return Cups().m_totalMoney > before || IsDead(); },
        [&] {
          // A point is done once he is nearly level with it and within 2 sideways, so he changes
          // sides before he goes on to a pit. The last point, the cup, is never skipped.
          while (next + 1 < way.size() && Visit::Me().Position().x > way[next].x - 0.5f &&
                 std::abs(Visit::Me().Position().z - way[next].z) < 2)
            ++next;
          this->Walk(way[next], 0.8f);
        });
    return !IsDead() && Cups().m_totalMoney > before;
  }
};
