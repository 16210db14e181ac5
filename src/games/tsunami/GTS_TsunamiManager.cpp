/*
 * Sends waves from m_startPos to m_endPos for as long as its routine runs. SendWaves spawns first
 * and sleeps afterwards, for the seconds that Spawn left in _timeSpawn. Single waves raise
 * _waveCount until the volley is due.
 */
#include "games/tsunami/GTS_TsunamiManager.h"

#include "engine/maths/Random.h"
#include "engine/time/Tween.h"

namespace {
constexpr int kShortestWait = 3, kLongestWait = 10;  // seconds
}

Routine GTS_TsunamiManager::SendWaves() {
  while (true) {
    Spawn();
    co_await Seconds(static_cast<float>(_timeSpawn));
  }
}

void GTS_TsunamiManager::Spawn() {
  GTS_TsunamiPool& pool = *GTS_TsunamiPool::Instance;
  if (_waveCount == kSingles) {
    for (const GTS_TsunamiType kind : kVolley)
      if (GTS_Tsunami* wave = pool.Get(kind)) Launch(*wave);
    _waveCount = m_countAfterVolley;
  } else {
    GTS_Tsunami* wave = pool.Get(static_cast<GTS_TsunamiType>(Random::Below(0, kTsunamiTypes)));
    // A draw without a wave is not counted and keeps the old wait, which is 16 seconds at the
    // start.
    if (!wave) return;
    Launch(*wave);
    ++_waveCount;
  }
  _timeSpawn = Random::Between(kShortestWait, kLongestWait);
}

void GTS_TsunamiManager::Launch(GTS_Tsunami& wave) const {
  const Vec3 from = m_startPos->Position(), to = m_endPos->Position();
  wave.transform().SetPosition(from);
  GTS_TsunamiPool::Instance->Send(wave);
  Tween(wave.transform()).MoveTo(to).For(Distance(from, to) / wave._speed).Ease(Ease::Linear).OnDone([&wave] {
    wave.Despawn();
  });
}
