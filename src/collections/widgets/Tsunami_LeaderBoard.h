#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "gameplay/screen/General_LeaderBoard.h"

// Who is as fast as the player: he climbs, and always has somebody right before him. Its rows belong on a canvas.
class Tsunami_LeaderBoard : public General_LeaderBoard {
 public:
  static constexpr int kRows = 5;

  Ref<G67_CharacterSpeed> m_speed;  // none: the player's

  void Build();
  void UpdatePlayerSpeed() { SetPlayerEntry(m_speed->GetCurrentSpeed()); }

 protected:
  void Begin() override;
  void SetPlayerValue(double speed) override;

 private:
  void PickNames();
  int m_updates = 0;  // since the others' names were drawn
};
