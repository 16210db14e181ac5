#pragma once

#include "characters/bots/BotState.h"
#include "engine/navigation/NavPath.h"

// Walks over the mesh to a place, from corner to corner. Other states use it: they say where to, and tick it.
//
//   m_walk->SetDestination(shop.Position());
//   ...
//   m_walk->OnTick(dt);
//   if (m_walk->IsCompleted) Buy();
class NavMeshPathBotState : public BotState {
 public:
  Vec3 m_currentDestination{0};
  float m_currentMargins = 0.5f, m_yMargin = 1;  // how near is near enough, for each corner
  bool m_jumps = true;  // over what holds it up; where the ground is level, others are all that could
  bool IsCompleted = false;

  void OnEnter() override;
  void OnTick(float dt) override;
  void SetDestination(Vec3 point);
  void Stand() { SetMoveDirection(kZero); }  // until the next tick

 private:
  Vec3 Corner() const;
  bool IsHeldUp(float dt);

  NavPath m_path;
  std::size_t m_currentCornerIndex = 0;
  float m_nearest = kInfinity;  // that it has come to the corner
  float m_heldUp = 0;           // seconds since then
};
