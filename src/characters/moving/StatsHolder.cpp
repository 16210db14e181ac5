/*
 * Initialises its listed stats on waking and looks one up by comparing names in list order; the
 * first match counts.
 */
#include "characters/moving/StatsHolder.h"

void StatsHolder::Wake() {
  for (const Ref<PlinthStat>& stat : m_initStats) stat->Init();
}

PlinthStat* StatsHolder::GetStat(std::string_view name) const {
  const auto found =
      std::ranges::find_if(m_initStats, [name](const Ref<PlinthStat>& stat) { return stat->m_name == name; });
  return found == m_initStats.end() ? nullptr : found->Get();
}
