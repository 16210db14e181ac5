/*
 * Puts the MEDUSA debuff on those around the holder who aren't shielded, and shows the player how
 * far it reaches. FindTarget gathers a list instead of one aimed target; the inherited CanUse
 * calls it, so the list is fresh when TryUse goes on to WeaponAction.
 */
#include "games/base_stealing/weapons/AreaEffect_WP.h"

#include "engine/interface/Image.h"
#include "engine/interface/WorldCanvas.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/weapons/DebuffTarget.h"
#include "games/base_stealing/weapons/SlapHittable.h"

void AreaEffect_WP::Build(const Settings& settings) {
  BaseWeapon::Build(settings);
  m_rangeVisual = Add<WorldCanvas>("Reach", {.at = {0, 0.05f, 0}, .turn = {90, 0, 0}, .size = Vec2(200)}, [] {
                    Add<Image>({.at = At::Fill(),
                                .colour = Colours::Violet.WithAlpha(0.05f),
                                .box = {.round = 100, .rim = 2, .rimColour = Colours::Violet}});
                  }).object();
  m_rangeVisual->SetActive(false);
}

void AreaEffect_WP::Setup(CharacterInfoHolder& holder) {
  Aimed_WP::Setup(holder);
  // The ring is built at one size and scaled here, so a range that changes later isn't seen until
  // the next Setup.
  m_rangeVisual->transform().SetLocalScale(m_range);
  m_rangeVisual->SetActive(false);
}

void AreaEffect_WP::Show() {
  Aimed_WP::Show();
  // Weapons in the hands of others show no ring.
  m_rangeVisual->SetActive(Owner().IsPlayer());
}

void AreaEffect_WP::Hide() {
  Aimed_WP::Hide();
  m_rangeVisual->SetActive(false);
}

bool AreaEffect_WP::FindTarget() {
  // Emptied before anything else, so that a search without a registry doesn't leave the targets of
  // the last one.
  m_targets.clear();
  if (!Pilferix_SceneRegistry::Instance) return false;
  for (const Ref<Transform>& other : Pilferix_SceneRegistry::Instance->m_players)
    if (other && other->object().Active() && InRange(*other)) m_targets.push_back(other);
  return !m_targets.empty();
}

void AreaEffect_WP::WeaponAction() {
  PlayAudio();
  Pilferix_EffectManager::PlayAt(Position() + kUp, &Pilferix_EffectManager::m_magicParticle);
  for (const Ref<Transform>& target : m_targets) {
    const auto* hittable = target->object().Find<SlapHittable>();
    // A shield spares only its bearer, and the others are still hit. Whoever has no SlapHittable
    // counts as unshielded.
    if (hittable && hittable->Shielded()) continue;
    target->object().Get<DebuffTarget>().ApplyDebuff(m_duration, DebuffType::MEDUSA);
  }
}
