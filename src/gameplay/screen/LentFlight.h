#pragma once

#include "characters/moving/JetpackState.h"
#include "gameplay/screen/AdSpeedBoostButton.h"

// Lends the player a jetpack for an advertisement. He flies until its time is over, whatever happens to him.
class LentFlight : public AdSpeedBoostButton {
 public:
  LentFlight();

  Ref<JetpackState> jetpack;
  Ref<Object> m_jetpackModel;  // on his back; may be missing

 protected:
  void ApplyBonus() override { SetJetpackActive(true); }
  void RemoveBonus() override { SetJetpackActive(false); }

 private:
  void SetJetpackActive(bool on) const;
};
