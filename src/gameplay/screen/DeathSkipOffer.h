#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "gameplay/screen/SkipPopup.h"

// Beside the manager of a course: offers to skip when the player has come back too often without getting on.
class DeathSkipOffer : public Component {
 public:
  Ref<SkipPopup> m_skipPopup;
  int m_maxDeaths = 2;

 protected:
  void Wake() override {
    Get<PlayerRespawnNotifier>().OnPlayerRespawned.Add(*this, &DeathSkipOffer::OnRespawn);
    Get<CheckpointProvider>().OnCheckpointReached.Add(*this, [this] { deaths = 0; });
  }

 private:
  void OnRespawn() {
    if (++deaths < m_maxDeaths) return;
    deaths = 0;
    m_skipPopup->Show();
  }

  int deaths = 0;
};
