#pragma once

#include "characters/moving/PlinthStat.h"

#include <vector>

// A character's stats by their names.
class StatsHolder : public Component {
 public:
  std::vector<Ref<PlinthStat>> m_initStats;

  PlinthStat* GetStat(std::string_view name) const;  // none for an unknown name

 protected:
  void Wake() override;
};
