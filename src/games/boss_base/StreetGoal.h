#pragma once

#include "games/boss_base/SFB_GameController.h"
#include "ui/markers/GoalMarker.h"

// Like MarkGoal, but it counts from the player, and at the screen's edge it keeps clear of the buttons.
void MarkOnStreet(Object& thing, const GoalMarker& marker);

// Marks what the player should run for next: the first house, while he has nothing; his own, with something on his
// head; and the next one that he can buy. Before that it shows what that one costs.
class StreetGoal : public Component {
 public:
  Ref<SFB_GameController> m_game;

 protected:
  void Wake() override;

 private:
  void Choose();
  std::optional<Vec3> FindGoal() const;
  const SFB_BossBase* NextHouse() const;  // that isn't his

  Ref<Object> m_marker, m_locked;
};
