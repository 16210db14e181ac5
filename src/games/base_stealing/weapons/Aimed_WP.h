#pragma once

#include "games/base_stealing/weapons/BaseWeapon.h"

// Is used on whoever stands closest to where its holder looks.
class Aimed_WP : public BaseWeapon {
 public:
  float m_range = 12;
  float m_angleLimit = 40;  // degrees to either side

  void Setup(CharacterInfoHolder& holder) override;
  bool CanUse() override;
  bool AimsAt(const Transform& other) { return FindTarget() && m_target == &other; }

 protected:
  virtual bool FindTarget();
  // In reach, but not its holder. Others look at their angle, too.
  bool InRange(const Transform& other) const;

  Ref<Transform> m_target;              // none: nobody is there
  Ref<Transform> m_referenceTransform;  // whose forward aims
};
