/*
 * For each level reached it plays the particles, shows a notice and logs some of the levels;
 * particles and notice are left out where there is nothing to show them.
 */
#include "games/keyboard_escape/KB_SpeedLevelAnnouncer.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/keyboard_escape/DeskRules.h"

bool KB_SpeedLevelAnnouncer::IsLogged(int rebirth, int level) {
  // Holds for rebirths 0 and 1. From rebirth 2 on the low levels go by the next line too, and of 1
  // to 10 only 10 is logged.
  if (rebirth < 2 && level <= 10) return true;
  return level % (level <= 50 ? 10 : 5) == 0;
}

void KB_SpeedLevelAnnouncer::Announce(int level) const {
  constexpr Colour kBright{1, 0.92156863f, 0.015686275f};
  if (m_particle) m_particle->Play();
  // Reaching FastestLevel() itself still made him faster; only levels above it get the other text.
  const bool gotFaster = level <= kDeskRules->FastestLevel();
  if (G67_NotifyManager::Instance)
    G67_NotifyManager::Instance->ShowCenterNoticeNumber(gotFaster ? "Speed level {0}!" : "Level {0}: top speed!",
                                                        kBright, 1, level);
  const int rebirth = m_rebirthScript->CurrentRebirth();
  if (IsLogged(rebirth, level))
    AnalyticsLogger::LogEvent(GameConstants::SpeedLevelEventName(),
                              {{GameConstants::ParamRebirthLevel, fmt::format("{}_{}", rebirth, level)}});
}
