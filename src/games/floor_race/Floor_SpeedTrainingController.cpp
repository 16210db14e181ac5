/*
 * Holds the player's trained speed, level and room, reads them from the saves on waking and writes
 * each change back in the same step. What a level gives comes from the floor_levels asset.
 */
#include "games/floor_race/Floor_SpeedTrainingController.h"

#include "core/saves/GamePrefs.h"

namespace {
const Asset<SO_SpeedTrainingData> kLevels("floor_levels");
}

int Floor_SpeedTrainingController::LevelCount() { return static_cast<int>(kLevels->size()); }

const SpeedTrainingItemData& Floor_SpeedTrainingController::Level(int level) {
  return kLevels->at(static_cast<std::size_t>(level));
}

TextureRef Floor_SpeedTrainingController::GetTreadmillTextureOf(int level) {
  return Textures::Arrows(Colours::White, Level(level).belt);
}

void Floor_SpeedTrainingController::Wake() {
  Instance = *this;
  m_trainedSpeed = GamePrefs::GetFloorTrainedSpeed(0);
  // A saved level beyond the list becomes the last one: with 10 levels, 12 turns into 9.
  m_trainingLevel = std::clamp(GamePrefs::GetFloorTrainingLevel(), 0, LevelCount() - 1);
  m_currentMap = GamePrefs::GetFloorCurrentMap();
}

void Floor_SpeedTrainingController::SetTrainedSpeed(float points) {
  GamePrefs::SetFloorTrainedSpeed(0, m_trainedSpeed = points);
}
// The level isn't limited here, so callers must stay below LevelCount; the getters look it up in
// the list.
void Floor_SpeedTrainingController::SetTrainingLevel(int level) {
  GamePrefs::SetFloorTrainingLevel(m_trainingLevel = level);
}
void Floor_SpeedTrainingController::SetCurrentMap(int map) { GamePrefs::SetFloorCurrentMap(m_currentMap = map); }
