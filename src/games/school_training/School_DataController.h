#pragma once

#include "engine/objects/Component.h"
#include "games/school_training/School_Data.h"

// How far the player has come, and what follows from that. Every change is kept at once.
class School_DataController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Stored;
  static inline Ref<School_DataController> Instance;
  static constexpr float kFirstEnergy = 1000;

  float TrainedSpeed() const { return m_trainedSpeed; }  // points
  float Energy() const { return m_energy; }              // points, and as much stamina
  int RebirthCount() const { return m_rebirthCount; }
  int CurrentMap() const { return m_currentMap; }
  void SetTrainedSpeed(float points);
  void SetEnergy(float points);
  void SetRebirthCount(int count);
  void SetCurrentMap(int map);
  const SchoolMapDataItem& GetCurrentMapData() const { return kSchoolMaps->at(static_cast<std::size_t>(m_currentMap)); }

  // --- What that gives him ---
  float GetBaseMoveSpeed() const;  // metres a second
  float GetMoveSpeed() const;      // no faster than he wants to be
  float GetJumpSpeed(float moveSpeed) const;
  float GetGravity(float moveSpeed) const;
  float GetStaminaStep() const { return m_trainedSpeed * 0.03f + 1; }  // that a frame of rest gives back
  float GetRunningStep() const;                                        // that a frame of running takes
  bool IsShortOfBreath() const;                                        // too fast for his stamina
  float GetEnergyRatio() const;                                        // 0.1 to 1
  int GetSpeedTier() const;                                            // of his landmarks; -1: none

  // He goes no faster than this; below 0 there is no limit. It is kept until the program ends. A developer may ask for
  // the points of that speed, too.
  static void SetSpeedLimit(float limit, bool setTrainedSpeed = false);
  static void ForgetSpeedLimit() { SetSpeedLimit(-1); }

  // --- Checkpoints to which he can go back ---
  bool IsCheckpointActivated(int map, int index) const;
  void SetCheckpointActivated(int map, int index, bool activated);
  std::vector<bool> GetCheckpointFlags(int map) const;

 protected:
  void Wake() override;

 private:
  static inline float s_speedLimit = -1;

  float m_trainedSpeed = 0, m_energy = kFirstEnergy;
  int m_rebirthCount = 0, m_currentMap = 0;
  std::vector<std::vector<bool>> m_checkpointFlags;  // for each map
};
