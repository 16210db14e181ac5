#pragma once

#include "engine/data/Asset.h"
#include "engine/objects/Component.h"

#include <array>
#include <vector>

// What a level asks of each part of the body, how much training is worth there, and the skin of who ascends from it.
struct AscendLevel {
  double requirement = 0, multiplier = 1;
  int skin = -1;
};

struct PunchWallData {
  std::vector<double> walls;  // their hit points on the first map
  std::vector<AscendLevel> ascends;
};
inline const Asset<PunchWallData> kPunchWall("punch_wall");

// How strong the player is, and how often he has ascended. All of it is kept.
class AscendDataManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Stored;
  static constexpr int kBodyparts = 3;  // arms, chest, legs
  static constexpr double kFirstStrength = 1;
  static inline Ref<AscendDataManager> Instance;

  std::array<double, kBodyparts> m_bodypartStrength{};

  void SaveStrength() const;

  int GetAscendLevel() const { return m_level; }
  void SetAscendLevel(int level);  // no further than the last
  bool IsLastLevel() const { return m_level + 1 == LevelCount(); }
  const AscendLevel& Level(int above = 0) const {
    return kPunchWall->ascends.at(static_cast<std::size_t>(m_level + above));
  }
  double GetAscendMultiplier() const { return Level().multiplier; }
  bool MeetsRequirement(int bodypart) const { return m_bodypartStrength.at(bodypart) >= Level().requirement; }

  static bool IsCutsceneSeen();  // of the first wall that fell from the sky
  static void SetCutsceneSeen(bool seen);

 protected:
  void Wake() override;

 private:
  static int LevelCount() { return static_cast<int>(kPunchWall->ascends.size()); }
  int m_level = 0;
};
