#pragma once

#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/moving/PlinthStat.h"
#include "characters/moving/PlinthTrussClimbingState.h"
#include "collections/ValueReceiveDisplay.h"
#include "games/keyboard_escape/StatWalkingPad.h"

// Something that multiplies what training gives.
struct BonusStats {
  enum Type { Treadmill, Trail, Boost, Pets, Rebirth };
  int m_type = Treadmill;
  Ref<PlinthStat> m_stat;
};

// On the player: with each metre that he runs he gets points, which make him faster.
class KB_SpeedTraining : public Component {
 public:
  Ref<MoneyController> m_addValue;  // the points
  Ref<ValueReceiveDisplay> m_effectEmitter;
  Ref<PlinthNormalMovementState> m_movement;
  Ref<CharacterMotor> Motor;
  Ref<PlinthTrussClimbingState> m_trussClimb;
  float m_distancePerSpeedGain = 1;  // metres
  double m_addSpeed = 1;             // points for each
  bool IsTraining = false;           // on a treadmill
  float m_trainingCooldown = 0.1f;   // seconds between two looks at how far he got
  float m_emitCooldown = 0.5f;       // and at least between two amounts that float up
  std::vector<BonusStats> m_bonusStats;
  Ref<PlinthStat> m_percentStat;  // what his pets add
  Ref<StatWalkingPad> m_pad;

  void SetTraining(bool training);
  void SetPadBase(int base);
  void SetPetPercent(double percent) { m_percentStat->AddFlat(percent); }
  const BonusStats* GetBonusStat(int type) const;

 protected:
  void Wake() override;
  void Frame() override;

 private:
  void Recompute();
  float Speed() const;  // metres a second

  int m_padBase = 1;
  double m_distance = 0;
  float m_sinceLook = 0, m_sincePopup = 0;
};
