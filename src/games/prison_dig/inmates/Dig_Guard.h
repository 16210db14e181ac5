#pragma once

#include "characters/Visitors.h"
#include "engine/effects/Outline.h"
#include "gameplay/bots/WalkingGiant.h"

#include <vector>

enum class Dig_GuardState { ReadMagazine, Patrol };

// The corridor: only there does he care for the player.
class Dig_GuardZone : public Visitors {
 protected:
  void Came(Collider& who) override;
  void Went(Collider& who) override;
};

// Reads a magazine all day. At night he walks from post to post and back, and runs after the player when he sees him.
class Dig_Guard : public WalkingGiant {
 public:
  LayerMask obstacleMask = LayerMask::All();  // what he can't look through; characters never hide anybody
  Ref<Transform> posRead;
  std::vector<Ref<Transform>> posPatrol;  // at least two
  std::vector<Ref<Outline>> outlineAble;  // of him and of his lantern, so that they show through the fog
  Ref<Collider> myCollider;               // with the trigger that catches
  Ref<Object> m_magazine;                 // in his hand while he reads; may be missing
  Ref<Dig_GuardZone> m_zone;
  float m_speed = 4.5f;
  SoundClip m_seesSound = "guard-sees";

  void Init();
  bool IsChasing() const { return isChasing; }
  Dig_GuardState State() const { return state; }
  Vec3 NextPost() const { return m_nextPost; }  // where he goes if he sees nobody
  void SetPosAndRot();  // onto his chair

 protected:
  void Frame() override;

 private:
  void GoToReadingSpot();
  void EndPatrol();
  void OnReadingSpotReached();
  void SitDown();
  void StartPatrol();
  void BeginPatrol();
  void SetOnDuty(bool onDuty);
  void Ignore(bool ignores);
  void Sit(bool sits);

  void Look();
  bool Sees(Vec3 point) const;
  void Shout();
  void MoveTo(Vec3 point);
  void MoveToThen(Vec3 point, void (Dig_Guard::*then)());
  bool IsThere() const { return !agent->HasPath() || agent->Arrived(); }
  Routine WaitForArrival(void (Dig_Guard::*then)());
  Routine Patrol();
  Routine TurnTo(Vec3 direction);

  Dig_GuardState state = Dig_GuardState::ReadMagazine;
  RoutineHandle patrolRoutine, m_arrival;
  Ref<Transform> playerTransform;
  Vec3 m_nextPost{0};
  bool m_onDuty = false;
  bool ignorePlayer = false;
  bool isChasing = false;
  double m_shoutsUntil = 0;
  float turnSpeed = 360;  // degrees a second
};

// Whoever touches it is caught. It spares those who have only just come back; they had better be gone by then.
class Dig_DeathTrigger : public Component {
 protected:
  void TriggerStays(Collider& other) override;
};
