#pragma once

#include "collections/clothes/AISkinRandomizer.h"

// Beside a race's bar: dresses the bots by chance when the race begins.
class ClimbProgressBar : public Component, public ShopStateHolder {
 public:
  std::vector<Ref<Object>> m_ais;  // in the order of their pictures

  void RandomizeAISkins() const { AISkinRandomizer(*ShopState->m_skinData, m_ais).RandomizeAll(Find<RaceIconBar>()); }

 protected:
  void Begin() override { RandomizeAISkins(); }
};
