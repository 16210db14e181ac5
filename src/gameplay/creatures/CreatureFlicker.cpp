/*
 * Swaps a creature's mesh for random kinds while its size pulses, each time at its smallest. By
 * default that is 17 changes of twice 0.05 s, 1.7 s in all.
 */
#include "gameplay/creatures/CreatureFlicker.h"

#include "engine/maths/Random.h"
#include "engine/time/Tween.h"

Routine CreatureFlicker::Play(Ref<BrainrotVisual> creature, const Brainrot_DataSO& kinds) {
  // These point into `kinds`, which must outlive the routine. At least one kind needs a
  // RarityOrder of 0 or more, as the picks are dereferenced unchecked.
  std::vector<const TsunamiBrainrot_Data*> living;
  for (const TsunamiBrainrot_Data& kind : kinds.DataList)
    if (kind.Data.RarityOrder >= 0) living.push_back(&kind);
  creature->m_renderer->Values().Set(Property::Flash, Colours::Black);
  creature->m_renderer->transform().SetLocalScale(1);
  creature->SetMesh(**Random::Pick(living));
  for (int i = 0; i < changes; ++i) {
    const float time = seconds + slower * static_cast<float>(i);
    co_await Tween(creature->m_renderer->transform()).ScaleTo(small).For(time).Ease(Ease::Linear);
    // It may have gone or been turned off during the wait.
    if (!creature || !creature->object().Active()) break;
    creature->SetMesh(**Random::Pick(living));
    OnChange.Raise(*creature);
    co_await Tween(creature->m_renderer->transform()).ScaleTo(1).For(time).Ease(Ease::Linear);
    if (!creature || !creature->object().Active()) break;
  }
  if (creature) creature->m_renderer->Values().Remove(Property::Flash);
}
