#pragma once

#include "games/prison_dig/inmates/Dig_Prisoner.h"

enum class Dig_StatePrisoner { Wander, Lunch, BackRoom };

// A cell in which somebody strolls. At noon he walks to his seat in the canteen, and then back.
class Dig_RoomPrison : public Component {
 public:
  Ref<Dig_Prisoner> prisoner;
  std::vector<Ref<Transform>> posWander;
  std::vector<Vec3> pathLunch;  // in the world, from his cell to the seat,
  Quat m_seat = kNoRotation;    // where he looks this way

  void Init(bool outGoLunch);  // else he never leaves his cell
  Dig_Prisoner& GetPrisoner() const { return *prisoner; }
  Dig_StatePrisoner State() const { return state; }

 private:
  void Change(Dig_StatePrisoner to, Routine does);
  Routine Wander();
  void GoToLunch();
  Routine WalkToLunch();
  void BackToRoom();
  Routine WalkBack();
  TweenHandle Follow(std::vector<Vec3> path) const;

  Vec3 homePosition{0};
  Dig_StatePrisoner state = Dig_StatePrisoner::Wander;
  RoutineHandle m_life;
};

// Full of food, for whoever gets in.
class Dig_RoomVip : public Component {
 public:
  std::vector<Ref<Transform>> posItemFood;

  void Init();
};
