#pragma once

#include "characters/KillableFlag.h"
#include "engine/events/Event.h"
#include "games/tower_climb/SafeZoneOccupant.h"
#include "games/tower_climb/TowerBotPerception.h"

// On the player: the ground trembles when the worm comes near, long before he sees it.
class WormCameraShake : public Component {
 public:
  Ref<TowerBotPerception> Perception;
  Ref<SafeZoneOccupant> SafeZoneTracker;
  float StartRange = 12, MaxRange = 3;  // metres: the first tremor, and the strongest
  float MaxShakeForce = 1.5f;
  float ShakeIntervalFar = 0.15f, ShakeIntervalNear = 0.04f;  // seconds
  Event<bool> OnWarning;                                      // it is near,
  Event<bool> OnThreat;  // and comes down to him: from any other one he needn't hide

 protected:
  void Frame() override;
  void TurnedOff() override;

 private:
  float Wanted() const;
  void Shake(float dt);
  void Warn(bool on);
  void Advise(float dt);
  bool IsSafe() const { return SafeZoneTracker->IsProtected() || Get<KillableFlag>().IsDead; }

  float m_intensity = 0, m_shakeTimer = 0;
  bool m_warns = false, m_advises = false;
  float m_threat = 0;  // seconds that it still counts: nobody could read a word that comes and goes
};
