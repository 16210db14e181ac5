#pragma once

#include "games/base_stealing/weapons/Aimed_WP.h"

// Turns all those around its holder to stone.
class AreaEffect_WP : public Aimed_WP {
 public:
  void Build(const Settings& settings);

  float m_duration = 3;       // seconds
  Ref<Object> m_rangeVisual;  // on the ground, while it is held

  void Setup(CharacterInfoHolder& holder) override;
  void Show() override;
  void Hide() override;

 protected:
  bool FindTarget() override;
  void WeaponAction() override;

 private:
  std::vector<Ref<Transform>> m_targets;
};
