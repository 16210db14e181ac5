#pragma once

#include "engine/interface/Image.h"
#include "games/base_stealing/Player.h"

// On an image: how long the player's weapon has to rest.
class WeaponCooldownFill : public Component {
 protected:
  void Frame() override { Get<Image>().SetFill(Pilferix::Player::Instance->m_weaponController->GetCooldownFraction()); }
};
