#pragma once

#include "characters/moving/Ragdoll.h"

// For developers, on a character: lets it go limp whenever one likes to see that.
class DEV_RAGDOLL : public Component {
 public:
  bool isRagdollActive = false;

  void SetRagdoll(bool on) {
    isRagdollActive = on;
    on ? Get<Ragdoll>().GoLimp() : Get<Ragdoll>().GetUp();
  }
};
