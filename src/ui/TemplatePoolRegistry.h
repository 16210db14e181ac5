#pragma once

#include "ui/PoolRegistry.h"

#include <map>

// Lends out copies of any template, without a pool having been set up for it:
//
//   Object& aura = TemplatePoolRegistry::Instance->Spawn(*trail.m_aura);
//   ...
//   TemplatePoolRegistry::Instance->Return(aura);
class TemplatePoolRegistry : public PoolRegistry {
 public:
  static inline Ref<TemplatePoolRegistry> Instance;

  Object& Spawn(Object& original) {
    auto& pool = m_poolDict.try_emplace(original.Id()).first->second;
    pool.m_template = original;
    return PoolRegistry::Spawn(pool);
  }

 protected:
  void Wake() override {
    if (Instance)
      Remove();
    else
      Instance = *this;
  }

 private:
  std::map<uint64_t, Pool> m_poolDict;  // by the template
};
