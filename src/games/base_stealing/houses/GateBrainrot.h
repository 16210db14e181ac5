#pragma once

#include "engine/effects/Particles.h"
#include "engine/interface/Text.h"
#include "games/base_stealing/creatures/BaseBrainrot.h"

#include <array>

// A weather machine over the belt. While it runs, the sky shows its weather, and some of the creatures that pass
// through it change.
class GateBrainrot : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    int weather = 0;
  };
  void Build(const Settings& settings);

  static constexpr int kSeconds = 300;  // with each start

  Ref<Particles> smokeParticle, runningParticle;
  Ref<Text> timeText;
  Ref<Object> locked;                                 // shown while it stands still
  std::array<int, 4> rarityMachine{70, 85, 95, 100};  // below which of 100: nothing, emerald, gold, blood

  void StartMachine(int weather);  // while it runs: for longer
  bool IsRunning() const { return m_countdown.Running(); }
  int SecondsLeft() const { return m_timeLeft; }
  Brainrot_Mutation MutationFor(int roll) const;  // a roll from 0 to 99

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  void CountDown();
  void ShowRunning(bool running);
  void ShowTime();

  int m_timeLeft = 0;
  int m_weatherIndex = 0;
  TweenHandle m_countdown;
};
