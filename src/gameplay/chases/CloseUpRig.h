#pragma once

#include "engine/cameras/FixedRig.h"

// Shows somebody from close by. Where a wall would be in between, it goes round him to where he is seen.
class CloseUpRig : public FixedRig {
 public:
  void Build(Transform& lookAt);

 protected:
  void TurnedOn() override;

 private:
  Vec3 m_place{0};  // on the hunter, as long as nothing is in the way
};
