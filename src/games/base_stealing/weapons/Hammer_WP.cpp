/*
 * A use starts the swing at once, but the hit area, the sound and the effect follow only after
 * m_slamDelay. With the defaults the area is open from 0.5 to 0.75 seconds after the use.
 */
#include "games/base_stealing/weapons/Hammer_WP.h"

#include "engine/physics/BoxCollider.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/weapons/WeaponController.h"

void Hammer_WP::Build(const Settings& settings) {
  Slapper_WP::Build(settings);
  auto& area = m_hitboxScript->Get<BoxCollider>();
  area.SetSize({3.6f, 1.8f, 3.2f});
  area.SetCentre({0, 0, 0.5f});
}

void Hammer_WP::Hide() {
  Slapper_WP::Hide();
  // Put away in mid-swing, it must not slam afterwards.
  CancelCalls(&Hammer_WP::Slam);
}

void Hammer_WP::WeaponAction() {
  Swing();
  // A second use within the delay replaces the slam that is still to come.
  CancelCalls(&Hammer_WP::Slam);
  After(m_slamDelay, &Hammer_WP::Slam);
}

void Hammer_WP::Slam() {
  if (!Owner().Get<WeaponController>().m_canUse) return;  // he was hit himself
  OpenHitbox();
  PlayAudio();
  Pilferix_EffectManager::PlayAt(Area().transform().ToWorld({0, -0.8f, 0.3f}), &Pilferix_EffectManager::m_slamParticle);
}
