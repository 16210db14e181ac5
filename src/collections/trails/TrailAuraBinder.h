/*
 * Listens to the shop's OnTrailSelected and shows the aura of the chosen trail, or none if that
 * names no particle.
 */
#pragma once

#include "collections/trails/TrailItemShopPopup.h"
#include "engine/effects/Particles.h"

// The aura that comes with the best trails, around whoever draws them.
class TrailAuraBinder : public Component {
 public:
  Ref<TrailItemShopPopup> m_trailShopPopup;
  Ref<Particles> m_currentAura;

  void Build() {
    m_currentAura = Add<Particles>("Aura", {.at = {0, 0.5f, 0}, .plays = true});
    m_currentAura->object().SetActive(false);
  }

 protected:
  void Wake() override {
    m_trailShopPopup->OnTrailSelected.Add(*this, [this](const TrailItem& trail) {
      // Off first, so that a trail without a particle doesn't keep the aura of the one before.
      m_currentAura->object().SetActive(false);
      if (trail.m_particle.empty()) return;
      m_currentAura->SetEffect(trail.m_particle);
      m_currentAura->object().SetActive(true);
    });
  }
};
