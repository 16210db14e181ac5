#pragma once

#include "games/base_stealing/CharacterInfoHolder.h"
#include "games/base_stealing/popups/SO_ShopData.h"

// On a character: lets him look like a creature, which moves and tumbles with his hips.
class Pilferix_PlayerSkin : public Component {
 public:
  void ApplyBrainrotSkin(const BrainrotShopData& row);  // one without a model: he is himself again
  void SetMountedScale(bool mounted);                   // smaller, so that it doesn't hide what he rides
  bool HasSkin() const { return bool(m_skinInstance); }

 private:
  Ref<Figure> m_skinInstance;
  Vec3 m_skinOffset{0};
};
