#pragma once

#include "collections/trails/TrailItemShopPopup.h"
#include "engine/effects/Trail.h"

// On whoever draws the trail that was chosen in a shop: wide over the ground, to be seen from behind him. The plain one
// isn't seen.
class TrailColorBinder : public Component {
 public:
  Ref<TrailItemShopPopup> m_trailShopPopup;
  Ref<Trail> m_trail;

 protected:
  void Wake() override {
    m_trail->m_width = 0.8f;
    m_trail->m_seconds = 0.8f;
    m_trail->m_facing = kUp;
    m_trail->Enable(false);
    m_trailShopPopup->OnTrailSelected.Add(*this, [this](const TrailItem& trail) {
      m_trail->Enable(trail.m_cupPrice > 0);
      const Colour end = trail.m_trailGrad.a > 0 ? trail.m_trailGrad : trail.m_trailColor;
      m_trail->SetColours(trail.m_trailColor, end.WithAlpha(0));
    });
  }
};
