#pragma once

#include "characters/moving/PlinthNormalMovementState.h"
#include "collections/CupPickup.h"
#include "collections/ValueReceiveDisplay.h"
#include "collections/zones/HeightMapController.h"
#include "gameplay/bots/ClimberAIBase.h"
#include "games/punch_wall/FallingWall.h"
#include "games/punch_wall/MuscleVisuals.h"

// On the player: he punches what stands before him, and is paid for each hit. What he trains makes him stronger. A
// punch that breaks ten walls of the row sends him off like a rocket.
class PunchWallController : public Component, public IClimbStats {
 public:
  static constexpr float kFallingWallReach = 5;  // metres
  static constexpr int kForRush = 10;            // walls with one punch

  Ref<WallHpDisplay> m_wall;
  Ref<HeightMapController> m_mapController;
  Ref<PlinthNormalMovementState> m_movement;
  Ref<MuscleVisuals> m_muscleSetter;
  Ref<CupPickup> m_cup;
  Ref<MoneyController> m_coins;
  Ref<ValueReceiveDisplay> m_moneyAnim;
  std::array<Ref<ValueReceiveDisplay>, AscendDataManager::kBodyparts> m_bodyPartPowerDisplay;
  Ref<Object> m_returnButton;  // there while he is among the walls
  Ref<Particles> m_particle, m_brokenParticle, m_smokeParticle, m_ascendEffect;
  double m_moneyMultiplier = 1;
  double m_baseTrainAmount = 2;
  float m_punchCooldown = 0.6f;
  bool CanPunchExternal = true;

  void Punch();
  void KeepPunching(bool on);  // as fast as he can
  void OnPunchImpact();        // by the clip

  void TrainBodyPart(int part);  // once
  bool IsTraining() const;
  void RefreshBodyParts();  // after a change of the level
  void PlayAscendEffect();
  void HighlightCurrentPart();

  void SetInPunchZone(bool inside);
  bool IsInPunchZone() const { return m_inZone; }
  void LeavePunching();  // at once, to where he begins
  void ResetWalls();
  void BeginMap(const TeleportLocation& map);  // whose walls are harder

  double Damage() const { return m_currentDamage; }
  int CurrentWallId() const;

  void SetSpeedBonus(float bonus) override;  // of his wings: they multiply
  void SetGlobalMultiplier(float /*multiplier*/) override {}
  void AddPetMultiplier(double value);

  void StartSpeedRush();

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  void TurnedOff() override { EndRush(); }

 private:
  void RecomputeBaseDamage();
  void RecomputeDamage();
  FallingWall* FallingWallInReach() const;
  bool ReachesTrack() const;
  void Face(Vec3 way);
  void HitFallingWall();
  void HitWallTrack();
  void PlaceWall(int index);
  void PayForHit();
  void GrowMuscles(int part);
  void Sound(int broken) const;
  Routine SpeedRushRoutine();
  void Rush(float speed, float sharpness);
  void EndRush();

  Ref<CharacterMotor> m_motor;
  AnimatorRef m_animator;
  double m_baseDamage = 0, m_currentDamage = 0, m_gainedMoney = 0;
  double m_damageMultiplier = 1, m_trainingMultiplier = 1;
  bool m_inZone = false;

  bool m_ready = true, m_keepsPunching = false;
  float m_cooldown = 0;
  std::size_t m_nextAnim = 0;
  enum class Aim { None, FallingWall, Track } m_aim = Aim::None;
  Ref<FallingWall> m_aimed;

  RoutineHandle m_rush;
  float m_rushSharpness = 0;  // what it lends him; 0: there is none
};

// Hears from the clips of his figure when a fist arrives.
class PunchImpactRelay : public Component {
 public:
  Ref<PunchWallController> m_punchWall;
  void PunchImpact() { m_punchWall->OnPunchImpact(); }
};

// Where the walls stand. Who is beyond its place is among them.
class PunchZoneTrigger : public Visitors {
 public:
  Ref<PunchWallController> m_punchWallScript;

 protected:
  void Came(Collider&) override { m_punchWallScript->SetInPunchZone(true); }
  void Went(Collider& who) override {
    if (m_punchWallScript) m_punchWallScript->SetInPunchZone(who.Position().x <= Position().x);
  }
};
