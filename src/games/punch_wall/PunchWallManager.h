#pragma once

#include "games/punch_wall/AscendDataManager.h"
#include "games/punch_wall/WallHpDisplay.h"

// The row of walls. Only the one that is next stands there; the others are numbers.
class PunchWallManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr float MaxAutoAimDistance = 6;
  static inline Ref<PunchWallManager> Instance;

  // Where each stands, along x of the object that the shown wall is on.
  float WallStartOffset = 0, WallDistance = -7;
  std::vector<double> WallHps;  // before the map multiplies them
  double WallMultiplier = 1;
  bool CanReturn = false;  // whoever leaves the row finds all of them whole again
  Ref<WallHpDisplay> m_wall;
  Ref<Object> m_ascendButtonDot;

  std::vector<double> TrueWallHps, CurrentWallHps;
  int CurrentWall = 0;        // as many as there are: all are broken
  int CurrentBodypartId = 0;  // what the player has trained last: 0 arms, 1 chest, 2 legs

  Event<> OnTrain;
  Event<int, int> OnBodypartReachedRequirement;  // which one, at which level

  int Count() const { return static_cast<int>(WallHps.size()); }
  Vec3 PlaceOf(int wall) const { return {WallStartOffset + WallDistance * static_cast<float>(wall), 0, 0}; }
  void ApplyWallMultiplier();  // and all are whole

  void CheckAllRequirements();  // after a change of the level
  void CheckRequirement(int bodypart);
  bool MayAscend() const;

 protected:
  void Wake() override;
  void Begin() override { CheckAllRequirements(); }

 private:
  void ShowDot() const;

  std::array<bool, AscendDataManager::kBodyparts> m_passedCheck{};
};
