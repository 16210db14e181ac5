#pragma once

#include "engine/models/Figure.h"
#include "ui/ComponentPool.h"

// Banknotes that fly from who pays to who is paid.
class Dig_EffectManager : public Component {
 public:
  static inline Ref<Dig_EffectManager> Instance;

  void Build();
  void FlyPapers(Vec3 from, Vec3 to, int amount);  // six at most

 protected:
  void Wake() override { Instance = *this; }

 private:
  ComponentPool<Figure> m_papers;
};
