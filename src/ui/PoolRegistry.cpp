/*
 * Prewarms the registered pools, and sends a returned object to the pool that spawned it.
 */
#include "ui/PoolRegistry.h"

void PoolRegistry::Begin() {
  for (IPrewarmPool* pool : m_pools) pool->PrewarmTracked(&object());
}

void PoolRegistry::Return(Object& object) {
  const auto pool = m_poolOf.find(object.Id());
  if (pool != m_poolOf.end()) pool->second->ReturnObject(object);
}
