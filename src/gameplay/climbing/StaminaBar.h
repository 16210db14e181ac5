#pragma once

#include "gameplay/climbing/TiringClimbState.h"
#include "ui/buttons/ButtonEffectLogic.h"
#include "ui/popups/NoticePlate.h"

// What his arms can still do, while he climbs. Once they give up, they don't tire for a while for an advertisement, and
// a hand shows the button that leads down. Where a rest helps it does so only until he has his first egg: from then on
// he wants to get to the cup, and is told to hang still. Once he has that, the hand comes back.
class StaminaBar : public Component {
 public:
  struct Settings {
    At at;
    Ref<TiringClimbState> climb;
  };
  void Build(const Settings& settings);

  Ref<Transform> m_wayDown;  // that button
  void SetCupWaits(bool waits) { m_cupWaits = waits; }

 protected:
  void Wake() override;
  void Frame() override;
  void TurnedOff() override { Advise(false, false); }

 private:
  void Advise(bool tired, bool hasCup);

  Ref<TiringClimbState> m_climb;
  Ref<Image> m_staminaImage;
  Ref<ButtonEffectLogic> m_refill;
  Ref<NoticePlate> m_advice;
  bool m_cupWaits = true;
  bool m_tired = false, m_hasCup = false;  // what he was advised for
};
