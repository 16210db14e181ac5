#pragma once

#include "gameplay/climbing/TiringClimbState.h"
#include "ui/buttons/ButtonEffectLogic.h"

// Lets him climb by himself. There while he climbs: the first time it costs an advertisement, from then on it is a
// switch.
class AutoClimbButton : public Component {
 public:
  struct Settings {
    At at;
    Ref<TiringClimbState> climb;
  };
  void Build(const Settings& settings);

  void SetAuto(bool on);
  bool IsOn() const { return m_auto; }

 protected:
  void Wake() override;

 private:
  void Press();
  void Unlock();

  Ref<TiringClimbState> m_state;
  Ref<ButtonEffectLogic> m_autoClimbButton;
  Ref<Image> m_adIcon;  // gone once it is paid for
  bool m_unlocked = false, m_auto = false;
};
