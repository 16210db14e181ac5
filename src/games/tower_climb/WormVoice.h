#pragma once

#include "core/sound/AudioManager.h"
#include "games/tower_climb/TowerWorm.h"
#include "ui/popups/BasePopup.h"

// On the worm: it rumbles when it has seen somebody, and munches while it hunts. While the player reads, it waits
// silently.
class WormVoice : public Component {
 public:
  Ref<AudioSource> m_source;

 protected:
  void Wake() override { Get<TowerWorm>().OnStateChanged.Add(*this, &WormVoice::Say); }
  void Frame() override {
    const bool waits = BasePopup::FindOpen();
    if (std::exchange(m_waits, waits) != waits) Say(waits ? WormState::Idle : Get<TowerWorm>().State());
  }

 private:
  void Say(WormState state) {
    constexpr float kNear = 8, kFar = 40;  // metres from the view, which stands behind him
    const bool hunts = state == WormState::ChasingDown || state == WormState::ChasingUp;
    if (!hunts && state != WormState::Lock)
      m_source->Stop();
    else if (!hunts || !m_munches)
      AudioManager::Play3DOnSource(*m_source, hunts ? "worm-munches" : "worm-rumbles", hunts, 1, kNear, kFar);
    m_munches = hunts;
  }

  bool m_munches = false, m_waits = false;
};
