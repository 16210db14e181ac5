#pragma once

#include "engine/events/Event.h"
#include "games/money_run/giants/G67_Enemy.h"

// Sends the giants: one every 20 to 30 seconds, the third of them always the same, now and then four in woolly hats,
// and after nineteen waves six in a row.
class G67_EnemyManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Owners;
  static constexpr int kSpecialWave = 20, kFixedWave = 3;

  static inline Ref<G67_EnemyManager> Instance;

  std::vector<G67_EnemyType> enemySpecialTypes{G67_EnemyType::_satan,      G67_EnemyType::_snow,
                                               G67_EnemyType::_sonic,      G67_EnemyType::_troll,
                                               G67_EnemyType::_christmas2, G67_EnemyType::_rapper2};
  std::vector<G67_EnemyType> enemyChristmas{G67_EnemyType::_deer, G67_EnemyType::_christmas, G67_EnemyType::_christmas2,
                                            G67_EnemyType::_snow};
  Event<bool> OnEnemiesMoving;
  Event<G67_Enemy&> OnReleased;

  void SpawnWave();
  void SpawnTroll();                                                     // besides the waves
  void SetEnemiesMoving(bool moving) { OnEnemiesMoving.Raise(moving); }  // those that are out
  int GetWaveCount() const { return _waveCount; }                        // the next one's number

 protected:
  void Wake() override { Instance = *this; }
  void Frame() override;

 private:
  bool Release(G67_EnemyType type, bool inHat);
  void StartRow(const char* announcement, const std::vector<G67_EnemyType>& types, bool inHats);
  Routine SendRow(std::vector<G67_EnemyType> types, bool inHats);
  static Routine Wait(float seconds);

  int _waveCount = 1, m_seasonalWave = 10;
  float m_elapsed = 5, _timeSpawn = 16;  // seconds since the last wave, and between two
  bool m_busy = false;                   // a row is under way
};
