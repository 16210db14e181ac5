#pragma once

#include "gameplay/climbing/TiringClimbState.h"
#include "ui/buttons/ButtonEffectLogic.h"

// What his arms can still do, while he climbs. Once they give up, a hand shows the button that leads down, and for an
// advertisement they don't tire for a while.
class StaminaBar : public Component {
 public:
  struct Settings {
    At at;
    Ref<TiringClimbState> climb;
  };
  void Build(const Settings& settings);

  Ref<Transform> m_wayDown;  // that button

 protected:
  void Wake() override;
  void Frame() override;
  void TurnedOff() override { ShowTired(false); }

 private:
  void ShowTired(bool tired);

  Ref<TiringClimbState> m_climb;
  Ref<Image> m_staminaImage;
  Ref<ButtonEffectLogic> m_refill;
  bool m_tired = false;
};
