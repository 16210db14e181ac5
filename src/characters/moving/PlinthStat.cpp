/*
 * Changes one part of a stat and announces the uncapped result; Init resets silently.
 */
#include "characters/moving/PlinthStat.h"

void PlinthStat::Init() {
  m_additive = m_flat = 0;
  m_multiplier = 1;
}

void PlinthStat::Change(double& part, double to) {
  part = to;
  OnStatChange.Raise(Uncapped());
}
