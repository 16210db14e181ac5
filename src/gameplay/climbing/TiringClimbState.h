#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "characters/moving/PlinthMovementState.h"
#include "gameplay/climbing/ClimbStats.h"

// Climbs for as long as his arms hold. Forward on the stick is up, and tires him; back is down. Who is tired creeps.
// How fast he is, the ClimbStats beside it say.
class TiringClimbState : public PlinthMovementState, public IStateChangeSource, public IAutoClimbControl {
 public:
  float m_maxStamina = 20;           // seconds upwards
  float m_restTime = kInfinity;      // seconds without climbing that make a tired one fresh again
  std::string NEED_TO_REST, RESTED;  // what he is told; may be empty

  // What he draws behind himself: something for every power of ten of his own speed, from 10 on.
  std::vector<Ref<Object>> m_lightningTrails;

  bool IsTired() const { return m_isTired; }
  bool IsMoving() const { return m_effort != 0; }
  float Stamina() const;  // a share; while he rests, of the rest

  void SetAutoClimb(bool on) override { m_autoClimb = on; }
  const std::function<void()>& GetOnStaminaEmpty() const override { return m_onStaminaEmpty; }
  void SetOnStaminaEmpty(std::function<void()> action) override { m_onStaminaEmpty = std::move(action); }
  void GrantUnlimitedStamina() override;  // for 200 s of climbing

  void OnEnter() override;
  void OnExit() override;
  void OnTick(float dt) override;
  void AfterMotion(float dt) override;

 protected:
  void Wake() override { m_stats = Get<ClimbStats>(); }

  // In each step: how fast he goes up. It costs stamina.
  float Climb(float dt);
  float Asked() const { return m_asked; }                                      // 1: up with all his strength; -1: down
  virtual float CostOf(float effort) const { return std::max(effort, 0.0f); }  // stamina a second

 private:
  void SetTired(bool tired);
  void Tell(const std::string& text) const;
  void Spend(float dt);
  void ShowTrail(int trail);

  Ref<ClimbStats> m_stats;
  std::function<void()> m_onStaminaEmpty;
  Vec3 m_cameWith{0};  // the stick's way, until it changes
  float m_asked = 0, m_effort = 0;
  float m_used = 0, m_rested = 0, m_unlimited = 0;  // seconds
  bool m_isTired = false, m_autoClimb = false;
  int m_currentLightningTrails = -1;  // none
};
