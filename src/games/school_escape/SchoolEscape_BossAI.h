#pragma once

#include "gameplay/bots/WalkingGiant.h"
#include "gameplay/fights/Gun.h"

// A wave that runs over the floor from where it began. Whoever jumps over it is spared.
class SchoolEscape_BossSlamSkill : public Component {
 public:
  Ref<Object> waveObject;  // a ring of 1 m
  Ref<Object> player;
  float damage = 30;
  float m_reach = 14, m_speed = 10;  // metres, and metres a second

  void PlayWave();
  void HideWave();

 protected:
  void Wake() override { HideWave(); }
  void Frame() override;

 private:
  float m_radius = 0;
  bool m_hasHit = false;
};

// How much the cook can take.
class SchoolEscape_BossHealth : public Component {
 public:
  Event<> OnDeath;
  Event<int, int> OnTakeDamage;  // what is left, and of how much
  int maxHealth = 100;
  int currentHealth = maxHealth;
  int healthLossPerHit = 3;

  void TakeHit();
  void Die();
  bool IsDead() const { return m_dead; }

 protected:
  void Wake() override;

 private:
  bool m_dead = false;
};

// The cook: she follows the player through her canteen, throws three jellies at a time, and slams the floor when he is
// near. Beaten, she sits down in her own pudding.
class SchoolEscape_BossAI : public WalkingGiant {
 public:
  Ref<Object> player;
  Ref<Gun> gun;
  Ref<SchoolEscape_BossSlamSkill> slamSkill;
  Ref<Transform> m_pudding;
  float attackRange = 20;
  float slamRange = 12;
  float stopDistance = 3;
  float shootInterval = 3;
  float slamCooldownNear = 4, slamCooldownFar = 8;
  bool startBehaviour = false;

  void GoHome();            // waits there until somebody wakes her
  void SitDown(bool seen);  // for good

 protected:
  void Begin() override;
  void Frame() override;

 private:
  Routine Behave();
  void Move(float distance);
  Routine Burst();
  Routine Slam(float distance);
  Routine FallIntoPudding(float seconds);

  Vec3 m_home{0};
  bool m_shooting = false;
  bool m_canSlam = true;
  bool m_beaten = false;
};

// A jelly in one of four colours.
class SchoolEscape_BossBullet : public Component {
 protected:
  void TurnedOn() override;
};
