/*
 * Keeps one pool for each kind of wave. A wave goes from Get through Send to Return, and is listed
 * as active between the last two.
 */
#include "gameplay/waves/GTS_TsunamiPool.h"

void GTS_TsunamiPool::Wake() {
  Instance = *this;
  for (const Ref<GTS_Tsunami>& original : _listTsunami) m_pools[original->_type].Configure(*original, 0);
}

GTS_Tsunami* GTS_TsunamiPool::Get(GTS_TsunamiType kind) {
  const auto pool = m_pools.find(kind);
  return pool == m_pools.end() ? nullptr : &pool->second.Get(&object());
}

void GTS_TsunamiPool::Send(GTS_Tsunami& wave) {
  // Listed before it is turned on, so that whatever starts with it finds it in the list.
  m_activeTsunamis.emplace_back(wave);
  wave.object().SetActive(true);
}

void GTS_TsunamiPool::Return(GTS_Tsunami& wave) {
  wave.object().StopAll();  // else it would travel on, and come back a second time
  std::erase(m_activeTsunamis, Ref(wave));
  if (const auto pool = m_pools.find(wave._type); pool != m_pools.end()) pool->second.Return(wave);
}
