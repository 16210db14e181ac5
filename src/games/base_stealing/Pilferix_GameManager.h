#pragma once

#include "engine/graphics/Surroundings.h"
#include "engine/interface/Image.h"
#include "engine/interface/Text.h"
#include "games/base_stealing/houses/Weathers.h"

// The root of the game of stealing from each other's houses: its start, the weather, the money boost and the ranking.
class Pilferix_GameManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Games;  // when it begins, everything else has begun
  static inline Ref<Pilferix_GameManager> Instance;

  float m_boostDuration = 0;  // seconds, of all boosts that run into each other
  float bootsTimer = 0;       // what is left of them
  bool bootsMoney = false;    // the player's income is doubled
  void StartMoneyBoost();
  void ClearMoneyBoost() { m_boostDuration = bootsTimer = 0; }

  std::vector<Surroundings> skyboxes;           // of each weather; the last one is the usual sky
  std::vector<Ref<Object>> skyParticleSystems;  // of each weather
  void SetWeather(int index, bool active);
  void ApplySkybox(int index);  // -1: the usual one

  Ref<Image> imgFlag;
  Ref<Text> txtName;
  std::array<Ref<Text>, 5> txtCoins;
  void RefreshRanking();
  void RefreshRankingMoney();

  static void LogRebirthEvent();
  static void StoreExitTime();  // for the absence that is paid next time

 protected:
  void Wake() override;
  void Begin() override;
  void TurnedOff() override { StoreExitTime(); }
  void ApplicationPaused(bool) override { StoreExitTime(); }

 private:
  Routine CountBoost();

  std::array<bool, kWeathers.size()> m_weatherActive{};
  RoutineHandle m_boostRoutine;
  int m_currentSkybox = -1;
};
