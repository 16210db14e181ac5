#pragma once

#include "characters/bots/PlinthBrain.h"
#include "engine/animation/Animator.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/screen/GainBoost.h"
#include "games/school_training/School_Data.h"
#include "games/school_training/School_ResourceReceiveEffect.h"

// What the player gains by running and on machines, and how long he can run: it tires him, and he recovers while he
// stands or trains. Who is out of breath has to stand and let go.
class School_CharacterTraining : public Component {
 public:
  static inline Ref<School_CharacterTraining> Instance;
  static constexpr float RepValue = 10;  // points for each repetition,
  static constexpr float kRep = 2;       // which takes so many seconds
  static constexpr double kStaminaCounts = 10;  // times: twenty seconds on a treadmill double his breath

  Ref<School_ResourceReceiveEffect> speedReceiveEffect, energyReceiveEffect;
  Ref<GainBoost> m_boostSpeed, m_boostEnergy;
  Event<> OnPlayerDead;  // once for each death

  void Train(School_RsType type, float value);
  void TrainSpeed(float value);
  void TrainEnergy(float value);
  void AddBonuses(double speed, double energy);  // pets and better machines: each counts as many times
  float CurrentStamina() const { return m_stamina; }
  void BeginRested();  // with all the breath that he has trained
  void Dead() { OnPlayerDead.Raise(); }

 protected:
  void Wake() override;
  void Begin() override { BeginRested(); }
  void Frame() override;

 private:
  void WarnOfLowBreath();
  void Moving();
  void RefillStamina();
  void SetStamina(float stamina);
  bool Rests() const;
  void Say(const char* words);
  static double Gain(double bonus, const GainBoost& boost, float value);

  Ref<CharacterMotor> motor;
  Ref<PlinthBrain> m_brain;
  AnimatorRef m_anim;
  double m_speedBonus = 0, m_energyBonus = 0;
  float m_stamina = 0;
  float m_sinceRep = 0;
  bool m_isWarned = false;
  double m_saysNext = 0;  // when he is told again that he has to rest
};
