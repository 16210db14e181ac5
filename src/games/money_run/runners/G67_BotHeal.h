#pragma once

#include "games/money_run/runners/Health.h"

class CheckpointManager;

// What giants do to a bot. Some can take much more than others. Who has died is back at the start of the map after two
// seconds, as fast as chance will have it.
class G67_BotHeal : public Health {
 public:
  static constexpr float kGoneFor = 2;

  Ref<CheckpointManager> _checkpointManager;
  float _knockbackForce = 15, _knockbackUpForce = 16;  // metres a second

 protected:
  void Begin() override;
  void TriggerEntered(Collider& other) override;
  virtual int DamageOf(const Collider& other) const;  // 0: it is harmless
  bool IsSpent() const override { return currentHealth < 0; }
  void Died() override;
  void CameBack() override;

 private:
  void OnMapChanged(int map);
};
