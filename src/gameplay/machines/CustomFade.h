#pragma once

#include "gameplay/machines/FadePlatform.h"

// The slow kind, which anything sets off.
class CustomFade : public FadePlatform {
 public:
  CustomFade() {
    m_fadeDuration = 2;
    m_fadesBack = false;
  }

 protected:
  bool GivesWayTo(const Collider&) const override { return true; }
};
