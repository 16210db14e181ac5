#pragma once

#include "engine/interface/Image.h"

// A bar that fills while the player waits.
class LoadingBar : public Component {
 public:
  struct Settings {
    At at;
    float width = 560;
  };
  void Build(const Settings& settings);
  Image& Filling() const { return *m_filling; }

 private:
  Ref<Image> m_filling;
};
