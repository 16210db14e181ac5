#pragma once

#include "gameplay/screen/LentForAd.h"

// For an advertisement, what the player gains counts twice for two minutes. One more makes it last longer.
class GainBoost : public LentForAd {
 public:
  static constexpr float kSeconds = 120;

  struct Settings {
    At at;
    Sprite icon = "speed";  // of what is gained
    where placement = where::rw_boost_speed;
    std::string event;  // that is logged; may be missing
  };
  void Build(const Settings& settings);

  void AddTime() { Prolong(kSeconds); }

 protected:
  float Seconds() const override { return kSeconds; }
  bool MayAsk() const override { return true; }
};
