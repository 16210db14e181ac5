/*
 * Decides when giants come and which. Frame counts the time and starts a wave when it is due;
 * SpawnWave picks a row or a single giant by the wave's number. Both ways end in Release, which
 * takes a giant from the pool, sets it rolling and tells the listeners. An open popup stops the
 * clocks here.
 */
#include "games/money_run/giants/G67_EnemyManager.h"

#include "core/sound/AudioManager.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "engine/time/Time.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/giants/G67_EnemyPool.h"
#include "ui/DebugLog.h"
#include "ui/popups/BasePopup.h"

namespace {
constexpr Colour kWarning{1, 0, 0};
constexpr float kWarns = 5;  // seconds
}  // namespace

// Giants stand while the player reads: those to come wait, too, or all of them would come at once.
void G67_EnemyManager::Frame() {
  if (BasePopup::FindOpen()) return;
  m_elapsed += Time::Delta();
  if (m_elapsed >= _timeSpawn && !m_busy) SpawnWave();
}

// The special wave starts the count again at 1 and draws a new number for the seasonal one. If
// that is 3, the hats win over the fixed giant, as they are asked first.
void G67_EnemyManager::SpawnWave() {
  if (_waveCount == kSpecialWave) {
    StartRow("Hide! Six giants in a row!", enemySpecialTypes, false);
    m_seasonalWave = Random::Below(3, 19);
    _waveCount = 1;
    return;
  }
  if (_waveCount == m_seasonalWave) {
    StartRow("Woolly hats on: four giants are coming!", enemyChristmas, true);
    ++_waveCount;
    return;
  }
  const bool isFixed = _waveCount == kFixedWave;
  const auto type = isFixed ? G67_EnemyType::_toilet : static_cast<G67_EnemyType>(Random::Below(0, kEnemyTypes));
  if (Release(type, false)) {
    ++_waveCount;
    m_elapsed = 0;
    // If Release fails, the time isn't reset, so the next frame draws another type. The fixed wave
    // would ask for the same type for ever, hence its number is skipped below.
    _timeSpawn = Random::Between(20.0f, 30.0f);
  } else if (isFixed) {
    DebugLog::Log(*this, "nobody for wave {}", _waveCount);
    ++_waveCount;
  }
}

void G67_EnemyManager::SpawnTroll() { Release(G67_EnemyType::_troll, false); }

bool G67_EnemyManager::Release(G67_EnemyType type, bool inHat) {
  G67_Enemy* giant = G67_EnemyPool::Instance->Spawn(type);
  if (!giant) return false;
  giant->WearHat(inHat);
  giant->object().SetActive(true);
  giant->SetMoving(true);
  AudioManager::Play("giant-comes");
  G67_NotifyManager::ShowTopNotice(Format("{1} is coming, level {0}!", giant->_data.level, giant->_data.name), kWarning,
                                   kWarns);
  OnReleased.Raise(*giant);
  return true;
}

void G67_EnemyManager::StartRow(const char* announcement, const std::vector<G67_EnemyType>& types, bool inHats) {
  // Keeps Frame from starting another wave until SendRow has sent its last giant and waited once
  // more.
  m_busy = true;
  m_elapsed = 0;
  G67_NotifyManager::ShowCenterNotice(announcement, kWarning, kWarns);
  Start(SendRow(types, inHats));
}

Routine G67_EnemyManager::Wait(float seconds) {
  for (; seconds > 0; co_await NextFrame())
    if (!BasePopup::FindOpen()) seconds -= Time::Delta();
}

// The types are copied, as the routine runs on over many frames after its caller has returned.
Routine G67_EnemyManager::SendRow(std::vector<G67_EnemyType> types, bool inHats) {
  co_await Wait(3);
  for (const G67_EnemyType type : types) {
    Release(type, inHats);
    co_await Wait(5);
  }
  m_busy = false;
  m_elapsed = 0;
}
