/*
 * Loads the strengths and the level when it wakes, and writes them back. A new level is stored at
 * once, but changed strengths last only if SaveStrength is called.
 */
#include "games/punch_wall/AscendDataManager.h"

#include "core/saves/MiniGamePrefs.h"

namespace {

constexpr const char* kLevelKey = "ascend_level";
constexpr const char* kCutsceneKey = "wall_drop_seen";

std::string StrengthKey(int bodypart) { return fmt::format("bodypart_strength/{}", bodypart); }

}  // namespace

void AscendDataManager::Wake() {
  Instance = *this;
  const std::string first = fmt::format("{}", kFirstStrength);
  for (int i = 0; i < kBodyparts; ++i)
    m_bodypartStrength[i] = MiniGamePrefs::GetDoubleFor(StrengthKey(i), GamePrefs::CurrentMinigame, first);
  // A stored level outside the data is brought back into it: with five levels, 7 becomes 4, and
  // Level() still finds an entry.
  m_level = std::clamp(Store::GetInt(kLevelKey, 0), 0, LevelCount() - 1);
}

void AscendDataManager::SaveStrength() const {
  for (int i = 0; i < kBodyparts; ++i)
    MiniGamePrefs::SetDoubleFor(StrengthKey(i), GamePrefs::CurrentMinigame, m_bodypartStrength[i]);
}

void AscendDataManager::SetAscendLevel(int level) {
  m_level = std::clamp(level, 0, LevelCount() - 1);
  Store::SetInt(kLevelKey, m_level);
}

bool AscendDataManager::IsCutsceneSeen() { return LoadValue(kCutsceneKey, false); }
void AscendDataManager::SetCutsceneSeen(bool seen) { SaveValue(kCutsceneKey, seen); }
