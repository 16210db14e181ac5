#pragma once

#include "characters/moving/LandingSpot.h"
#include "games/base_stealing/CharacterInfoHolder.h"
#include "games/base_stealing/MountSeat.h"

// On a character: lets him ride. Knocked down, he lies beside it.
class Pilferix_MountController : public Component {
 public:
  void ApplyMount(const MountShopData& row);  // one without a model: he gets off
  bool HasMount() const { return bool(m_mountInstance); }

 protected:
  void Wake() override;

 private:
  void GetOff();
  void SetMounted(bool mounted);

  Ref<MountSeat> m_mountInstance;
  Ref<LandingSpot> m_shadow;
  Vec3 m_shadowSize{1};
};
