#pragma once

#include "characters/Visitors.h"
#include "gameplay/screen/GainBoost.h"
#include "games/floor_race/Floor_ResourceReceiveEffect.h"

class CharacterMotor;

// What the player gains by running, and the health that a hazard takes from him. Each kind of hazard has its own way
// of doing that.
class BaseFloor_CharacterTraining : public Component {
 public:
  static inline Ref<BaseFloor_CharacterTraining> Instance;
  static constexpr int kFullHealth = 100;

  Ref<Floor_ResourceReceiveEffect> speedReceiveEffect;
  Ref<Visitors> m_hazard;  // the lava, or the wave
  Ref<GainBoost> m_boost;

  void AddSpeedPoints(float amount);
  void AddGainMultiplier(double delta) { m_gainMultiplier += delta; }

  int Health() const { return m_health; }
  virtual void ResetHealth();

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;

  virtual void TickTraining(float dt);
  virtual void HazardCame() = 0;
  virtual void HazardWent() { m_tick = 0; }

  void RegenerateHealth(int regeneration, float dt);
  bool Hurt(int damage);  // true: it has killed him

  float m_tick = 0;  // seconds since the last damage or regeneration

 private:
  void ShowHealth() const;

  Ref<CharacterMotor> m_motor;
  int m_health = kFullHealth;
  double m_gainMultiplier = 1;
  float m_run = 0;  // seconds without a stop
};
