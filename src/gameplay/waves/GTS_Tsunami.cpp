#include "gameplay/waves/GTS_Tsunami.h"

#include "core/sound/AudioManager.h"
#include "gameplay/waves/GTS_TsunamiPool.h"

void GTS_Tsunami::Wake() {
  if (m_source) AudioManager::RegisterTemporalSource(*m_source);
}

void GTS_Tsunami::Destroyed() {
  if (m_source) AudioManager::UnregisterTemporalSource(*m_source);
}

void GTS_Tsunami::Despawn() {
  if (GTS_TsunamiPool::Instance) GTS_TsunamiPool::Instance->Return(*this);
}
