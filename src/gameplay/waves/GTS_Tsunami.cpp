/*
 * Hands a wave back to its pool; without a pool, nothing happens.
 */
#include "gameplay/waves/GTS_Tsunami.h"

#include "gameplay/waves/GTS_TsunamiPool.h"

void GTS_Tsunami::Despawn() {
  if (GTS_TsunamiPool::Instance) GTS_TsunamiPool::Instance->Return(*this);
}
