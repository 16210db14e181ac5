#pragma once

#include "games/base_stealing/BaseRespawn.h"
#include "games/base_stealing/Pilferix_RagdollState.h"

// Takes slaps: its character flies, lies and gets up again.
class SlapReactor : public Component {
 public:
  bool m_isReactable = true;

  bool IsRagdolled() const { return Get<Pilferix_RagdollState>().StateActive(); }
  // Whether it was slapped: the dead aren't, nor those of stone or with a shield.
  bool ReceiveSlap(Vec3 direction, float forceScale, float upScale, float stunTime, CharacterMotor* slapper = nullptr);

 protected:
  void Wake() override;
};
