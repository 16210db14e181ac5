#pragma once

#include "core/ads/AdsManager.h"
#include "engine/interface/Image.h"

class ButtonEffectLogic;

// For an advertisement, what the player gains counts twice for two minutes. One more makes it last longer.
class GainBoost : public Component {
 public:
  static constexpr float kSeconds = 120;

  struct Settings {
    At at;
    Sprite icon = "speed";  // of what is gained
    where placement = where::rw_boost_speed;
    const char* event = nullptr;  // that is logged; may be missing
  };
  void Build(const Settings& settings);

  void AddTime();
  bool Runs() const { return m_left > 0; }
  float SecondsLeft() const { return m_left; }

 protected:
  void Begin() override;
  void Frame() override;

 private:
  where m_placement = where::rw_boost_speed;
  const char* m_event = nullptr;
  Ref<ButtonEffectLogic> m_button;
  Ref<Image> m_filler;
  float m_total = 0;  // of all that was added since it began
  float m_left = 0;
};
