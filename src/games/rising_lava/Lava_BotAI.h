#pragma once

#include "gameplay/bots/BotZoneFetchState.h"

// Runs from rock to rock while the lava is down, and waits for it to fall. From a field that is about to drown it
// flees.
class Lava_BotAI : public BotZoneFetchState {
 public:
  void OnTick(float dt) override;
  void UpdateJumpInput() override;

 protected:
  void Wake() override;
  bool IsSafe() const override;
  Vec3 SafePlace(int zone) const override;
  bool HasToFlee() const override;

 private:
  bool FliesIntoRiver() const;
};
