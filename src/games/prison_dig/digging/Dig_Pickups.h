#pragma once

#include "games/prison_dig/Dig_Assets.h"
#include "games/prison_dig/Dig_BaseInteract.h"

// Lies about, or sticks in the earth, until somebody takes it. It falls without a body: one would fall through the
// ground, which is only a surface.
class Dig_Pickup : public Dig_BaseInteract {
 public:
  void Build();

  void Spawn(Vec3 at, Quat turn, bool falls);
  void SetPhysicsActive(bool falls);
  bool HelpsLearner() const override { return true; }

 protected:
  void Frame() override;
  void Take();  // it shrinks, and goes back to where it came from

  Ref<Figure> m_figure;
  float m_height = 0;  // of its middle, once it lies on the ground
  bool taken = false;

 private:
  bool m_falls = false;
  int m_restsSince = -1;  // as the ground was then
};

// A find.
class Dig_ItemInteract : public Dig_Pickup {
 public:
  void Build();
  void SetItem(int item);  // by its place in the list

 protected:
  void OnInteract() override;

 private:
  int curId = 0;
};

class Dig_FoodInteract : public Dig_Pickup {
 public:
  void SetFood(const Dig_FoodData_SO& food);

 protected:
  void OnInteract() override;

 private:
  const Dig_FoodData_SO* m_food = nullptr;
};
