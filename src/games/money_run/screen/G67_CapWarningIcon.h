#pragma once

#include "engine/interface/Image.h"
#include "engine/time/TweenHandle.h"

// Wobbles beside the dollars while no more fit in, until he pays for something.
class G67_CapWarningIcon : public Component {
 public:
  struct Settings {
    At at;
  };
  void Build(const Settings& settings);

 protected:
  void Begin() override;

 private:
  void Warn();
  Ref<Image> m_image;
  TweenHandle m_wobble;
};
