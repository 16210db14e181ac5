#pragma once

#include "core/sound/AudioManager.h"
#include "gameplay/climbing/TiringClimbState.h"

// What one hears of a climber: his hands or feet, and puffs once he is tired.
class ClimbVoice : public Component {
 public:
  Ref<TiringClimbState> m_climb;
  SoundClip m_steps = "climb";
  std::vector<SoundClip> m_puffs{"puffs-1", "puffs-2", "puffs-3"};

 protected:
  void Wake() override {
    constexpr float kPuffs = 1.5f;  // seconds
    Every(kPuffs, [this] {
      if (m_climb->StateActive() && m_climb->IsTired()) AudioManager::Play(*Random::Pick(m_puffs));
    });
  }
  void Frame() override {
    const bool moves = m_climb->StateActive() && m_climb->IsMoving();
    if (std::exchange(m_moves, moves) != moves) AudioManager::SetLoopPlaying(m_steps, moves);
  }

 private:
  bool m_moves = false;
};
