#pragma once

#include "characters/Visitors.h"
#include "games/school_training/School_BaseInteract.h"
#include "games/school_training/School_Data.h"

// A machine to train on: for the player, until he leaves it, and for bots. One that costs advertisements gives more.
class School_BaseTraining : public School_BaseInteract {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    int ads = 0;
  };

  static constexpr int kBetter = 2;  // times more

  Ref<Transform> trainingPos;
  Ref<Visitors> machineTrigger;
  School_RsType rsType = School_RsType::Speed;

  bool IsPlayerTraining() const;
  int TrainingMultiplier() const {
    return buyType == Kestrin_BuyType::Ads || buyType == Kestrin_BuyType::IAP ? kBetter : 1;
  }
  void StopTraining();  // the player has left it

  void OnBotStart();
  void OnBotStop();
  bool IsFree() const { return !m_botTrains && !IsPlayerTraining(); }

  static const char* ClipOf(School_RsType type);  // how somebody moves on it; none
  static float ShownPace();                       // faster the longer he can run

 protected:
  void Build(const Settings& settings, const char* name);
  void Wake() override;
  void Use() override;
  virtual void Move(bool moves, int tier) = 0;  // as somebody trains on it who is so fast

 private:
  void AddBonus(double sign) const;
  bool m_botTrains = false;
};
