/*
 * Lends creatures from one pool and effects from a map with one pool per name. Each creature
 * passes through a handler when it is taken and another when it comes back, and these two undo
 * what its last borrower did to it. Effects must be registered before they are asked for, as a
 * name without a pool yields null.
 */
#include "gameplay/creatures/Brainrot_Pool.h"

#include "engine/effects/Particles.h"
#include "ui/markers/BillboardManager.h"

namespace {
constexpr int kEffectsAhead = 10;
}

void Brainrot_Pool::Wake() {
  Instance = *this;
  Pool.Configure(*m_dataTemplate, countInit);
  Pool.OnGet.Add(*this, &Brainrot_Pool::OnVisualTaken);
  Pool.OnReturned.Add(*this, &Brainrot_Pool::OnVisualReturned);
  Pool.Prewarm();
}

// Parent, rotation and activity are set here, but not the position: who takes the creature has to
// place it.
void Brainrot_Pool::OnVisualTaken(BrainrotVisual& visual) {
  visual.object().SetParent(nullptr, Keep::LocalPlace);
  visual.transform().SetLocalRotation(kNoRotation);
  visual.object().SetActive(true);
  visual.m_brainrot->Forget();
  visual.m_brainrot->SetStatInfoVisible(true);
  if (visual.m_brainrot->m_statInfos) BillboardManager::Register(*visual.m_brainrot->m_statInfos);
}

void Brainrot_Pool::OnVisualReturned(BrainrotVisual& visual) {
  PlinthBaseBrainrot& creature = *visual.m_brainrot;
  visual.object().StopAll();  // a hop would go on wherever it appears next
  visual.object().SetActive(false);
  creature.SetTaken(false);
  if (creature.m_statInfos) BillboardManager::Unregister(*creature.m_statInfos);
  // Listeners find the creature already inactive and no longer taken, but still with its mutation
  // effect, which goes back only afterwards.
  creature.OnReturned.Raise(creature);
  creature.ReturnMutationEffect();
}

void Brainrot_Pool::RegisterBrainrotParticles(const Brainrot_DataSO& data) {
  for (const TsunamiBrainrot_Data& kind : data.DataList)
    if (kind.Data.HasParticle() && kind.Data.RarityOrder >= 0) RegisterEffect(kind.Data.m_particle);
}

void Brainrot_Pool::RegisterMutationEffect(const Mutation_DataSO& mutation) {
  if (mutation.HasParticle()) RegisterEffect(mutation.effect);
}

void Brainrot_Pool::RegisterEffect(const std::string& effect) {
  // Kinds and mutations may share an effect; its pool is configured once.
  if (m_effectPools.contains(effect)) return;
  const AsTemplate asTemplate;
  Object& original = Add<Particles>(effect, {.effect = effect, .plays = true}).object();
  m_effectPools[effect].Configure(original, kEffectsAhead);
  m_effectPools[effect].PrewarmTracked(&object());
}

Object* Brainrot_Pool::GetBrainrotParticle(const std::string& effect) {
  // Looked up with find, as operator[] would add an empty pool that was never configured.
  const auto pool = m_effectPools.find(effect);
  return pool == m_effectPools.end() ? nullptr : &Spawn(pool->second);
}

Object* Brainrot_Pool::GetMutationEffect(const Mutation_DataSO& mutation) {
  return GetBrainrotParticle(mutation.effect);
}
