#pragma once

#include "engine/navigation/NavPath.h"
#include "engine/time/Routine.h"
#include "games/base_stealing/CharacterStatus.h"
#include "games/base_stealing/bots/AI_PointSteerBehaviour.h"

// All that a bot of the yard can notice and do, one thing at a time. What it has found is kept for the next step.
class BotTasks : public AI_PointSteerBehaviour {
 public:
  // --- What it knows ---
  Ref<CharacterStatus> m_self;
  Ref<BaseBrainrot> m_brainrot;      // that it wants
  Ref<BaseBrainrot> m_stolenChosen;  // that it misses most
  Ref<CharacterStatus> m_enemy;
  Ref<const Transform> m_target;  // where it goes
  bool m_arrived = false;
  bool m_isBeingStolen = false;  // a thief is in its house, or on his way with something
  bool m_stolenState = false;    // it is a thief itself
  bool m_isBaseLocked = false;
  float m_chance = 0;         // that it chases a thief
  float m_remainingTime = 0;  // until its door opens
  float m_savedDistance = kInfinity;

  // --- How it is ---
  float m_maxDistance = 8;  // metres to what it buys
  float m_range = 5;        // in which it notices others
  float m_distance = 25;    // to houses that it robs

  // --- Looking around: false if there is nothing ---
  bool FindBrainrotTask();
  bool FindOpenedBaseTask();
  bool FindBrainrotToSellTask();
  bool EvaluateStolenTask();
  void FindEnemyTask();
  void FindSpotTask();
  void FindPlateTask(int slot);
  bool SetRemainingTimeTask(float hasToBeLessThan);
  bool IsAttackOnCooldownTask() const { return m_self->m_weaponController->IsWeaponCoolingDown(); }
  std::string BestWeapon() const;  // the last one that it got, if that is ready and would hit its enemy

  // --- Deciding where to ---
  void SetBaseAsTargetTask(bool collectionPos = true);
  void SetBrainrotAsTargetTask() { m_target = m_brainrot ? &m_brainrot->transform() : nullptr; }
  void SetLockAsTargetTask() { m_target = Home().m_computer; }
  void SetPlayerAsTargetTask() { m_target = m_enemy ? &m_enemy->transform() : nullptr; }
  void SetCharacterStatusTask(CharacterStatus& self) { m_self = self; }

  // --- Acting ---
  bool BuyBrainrotTask();
  bool UseWeaponTask(bool waitForCooldown);  // false: it has to wait
  void SwapWeaponTask(const std::string& weapon);
  void TurnOnLockTask();
  void StopTask() { ClearInputs(); }
  Routine MoveTowardsTask(float minDistance);
  Routine MoveInDirectionTask(float angle, float seconds);
  Routine DynamicWaitTask(float seconds, float randomDeviation = 0);

  // --- Conditions ---
  bool BrainrotTypeCondition(Brainrot_State state) const { return m_brainrot && m_brainrot->IsInState(state); }
  bool BrainrotCheckCondition() const { return m_brainrot && m_brainrot->object().Active(); }
  bool SavedDistanceCondition(float lessThan) const { return m_savedDistance <= lessThan; }
  bool EnemyFoundCondition() const { return bool(m_enemy); }
  bool HasWeaponCondition(const std::string& weapon) const { return m_self->HasWeapon(weapon); }

  // --- Services: asked now and then ---
  void CheckBaseOpenService() { m_isBaseLocked = Home().IsLocked(); }
  void JumpService() { JumpRequested = true; }
  bool SetIfTypeCorrectService(Brainrot_State state) const { return BrainrotTypeCondition(state); }
  void HorizontalDistanceService();
  bool StuckCheckService();  // several times in a row
  void MoveTowardsService();
  void TeleportToBaseService();

 protected:
  BaseManager& Home() const { return *m_self->m_base; }
  static bool IsLastOfPlayer(const BaseManager& base);  // the player always keeps one: it earns him the next

 private:
  void FollowPath();

  NavPath m_path;
  std::size_t m_corner = 1;
  Vec3 m_lastPosition{0};
  int m_tries = 0;
};
