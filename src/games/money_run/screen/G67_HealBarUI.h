#pragma once

#include "engine/interface/ProgressBar.h"

// The player's health. The bar follows it gently.
class G67_HealBarUI : public Component {
 public:
  struct Settings {
    At at;
  };
  void Build(const Settings& settings);

  Ref<ProgressBar> m_bar;

 protected:
  void Begin() override;
  void Frame() override;

 private:
  void Show(int health, int most);
  float m_target = 1, m_smoothing = 0;  // seconds
};
