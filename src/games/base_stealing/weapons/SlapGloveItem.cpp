/*
 * Lets a glove's ability run once per cooldown, and ignores earlier tries.
 */
#include "games/base_stealing/weapons/SlapGloveItem.h"

#include "engine/time/Time.h"

void SlapGloveItem::Activate() {
  if (Time::Now() < m_readyAt) return;
  m_readyAt = Time::Now() + m_cooldown;
  OnActivated();
}
