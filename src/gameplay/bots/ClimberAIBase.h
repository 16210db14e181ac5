#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "gameplay/machines/SphereZone.h"

#include <functional>

struct SkinShopData;

constexpr float kFastestMoves = 15;  // metres a second that one sees of a climber; beyond, arms would only be a blur

// How fast somebody climbs: wings add to it, maps multiply it.
class IClimbStats {
 public:
  virtual void SetSpeedBonus(float bonus) = 0;
  virtual void SetGlobalMultiplier(float multiplier) = 0;

 protected:
  ~IClimbStats() = default;
};

class IAutoClimbControl {
 public:
  virtual void SetAutoClimb(bool on) = 0;
  virtual const std::function<void()>& GetOnStaminaEmpty() const = 0;
  virtual void SetOnStaminaEmpty(std::function<void()> action) = 0;
  virtual void GrantUnlimitedStamina() = 0;

 protected:
  ~IAutoClimbControl() = default;
};

class IResettable {
 public:
  virtual void ResetState() = 0;

 protected:
  ~IResettable() = default;
};

// The common part of bots that climb, race and train by simple rules of their own, without a motor. `Move` only says
// where to: a subclass moves m_position, and with it the bot.
class ClimberAIBase : public Component, public IClimbStats {
 public:
  float m_moveSpeed = 6;
  float m_gravity = -20;
  AnimatorRef m_anim;
  Ref<SphereZone> m_wanderZone;
  float m_baseClimbSpeed = 10;

  float ClimbSpeed() const { return (m_baseClimbSpeed + m_bonus) * m_globalMultiplier; }
  void SetSpeedBonus(float bonus) override { m_bonus = bonus; }
  void SetGlobalMultiplier(float multiplier) override { m_globalMultiplier = multiplier; }

  virtual void StartAI() = 0;
  virtual void RestartAI() = 0;                            // from the beginning, wherever it is now
  virtual void ApplySkin(const SkinShopData& /*skin*/) {}  // it wears this from now on, also on meshes of its own
  void PlaceAt(Vec3 point);
  void Move(Vec3 input, float speed);

 protected:
  void Wake() override;

  Vec3 m_position{0};
  Vec3 m_moveDirection{0}, m_faceDirection{0};
  Vec3 m_velocity{0};
  float m_verticalSpeed = 0;
  bool m_isAirborne = false;
  Ref<Collider> m_collider;

 private:
  float m_bonus = 0;
  float m_globalMultiplier = 1;
};

// One that has nothing to do but be there.
class BasicClimberAI : public ClimberAIBase {
 public:
  void StartAI() override {}
  void RestartAI() override {}
};
