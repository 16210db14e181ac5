#pragma once

#include "engine/graphics/Texture.h"
#include "engine/objects/Component.h"
#include "games/floor_race/SO_SpeedTrainingData.h"

// How far the player's speed has been trained, and what his level gives. Every change is kept at once, and counts in
// all rooms.
class Floor_SpeedTrainingController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Registers;  // others read it when they wake
  static inline Ref<Floor_SpeedTrainingController> Instance;

  float TrainedSpeed() const { return m_trainedSpeed; }
  int TrainingLevel() const { return m_trainingLevel; }
  int CurrentMap() const { return m_currentMap; }
  void SetTrainedSpeed(float points);
  void SetTrainingLevel(int level);
  void SetCurrentMap(int map);

  bool IsLastLevel() const { return m_trainingLevel + 1 >= LevelCount(); }
  double GetLevelStart() const { return m_trainingLevel > 0 ? Level(m_trainingLevel - 1).maxSpeedValue : 0; }
  double GetLevelEnd() const { return Level(m_trainingLevel).maxSpeedValue; }
  float GetMovementSpeed() const { return Level(m_trainingLevel).movementSpeed; }
  float GetIncreaseSpeed() const { return Level(m_trainingLevel).increaseSpeed; }

  static int LevelCount();
  static TextureRef GetTreadmillTextureOf(int level);

 protected:
  void Wake() override;

 private:
  static const SpeedTrainingItemData& Level(int level);

  float m_trainedSpeed = 0;
  int m_trainingLevel = 0;
  int m_currentMap = 0;
};
