#pragma once

#include "gameplay/bots/BotZoneFetchState.h"

// How a bot runs out between the waves: from ditch to ditch, and on only while none is near.
class TB_GetBrainrotState : public BotZoneFetchState {
 public:
  static constexpr float kDanger = 80;  // metres

  TB_GetBrainrotState() { m_isNarrow = true; }

 protected:
  bool IsSafe() const override;
  Vec3 SafePlace(int zone) const override;
};
