#pragma once

#include "gameplay/creatures/BrainrotVisual.h"
#include "ui/PoolRegistry.h"

#include <map>

// Lends out the creatures of a scene, and the effects around them.
class Brainrot_Pool : public PoolRegistry {
 public:
  static constexpr int kPriority = WakeOrder::Registers;  // others lend from it in their Wake

  static inline Ref<Brainrot_Pool> Instance;

  ComponentPool<BrainrotVisual> Pool;
  Ref<BrainrotVisual> m_dataTemplate;
  int countInit = 80;

  // Active, at the root of the scene. It goes back with Return, wherever it hangs by then.
  BrainrotVisual& Get() { return Pool.Get(); }
  void Return(BrainrotVisual& visual) { Pool.Return(visual); }
  void Return(PlinthBaseBrainrot& creature) { Return(*creature.m_meshComponent); }
  using PoolRegistry::Return;
  void ReturnAll() override { Pool.ReturnAll(); }

  void RegisterBrainrotParticles(const Brainrot_DataSO& data);
  void RegisterMutationEffect(const Mutation_DataSO& mutation);
  Object* GetBrainrotParticle(const std::string& effect);      // none, if it wasn't registered
  Object* GetMutationEffect(const Mutation_DataSO& mutation);  // the same

 protected:
  void Wake() override;

 private:
  void OnVisualTaken(BrainrotVisual& visual);
  void OnVisualReturned(BrainrotVisual& visual);
  void RegisterEffect(const std::string& effect);

  std::map<std::string, ::Pool> m_effectPools;  // by the effect's name
};
