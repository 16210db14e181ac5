#pragma once

#include "games/base_stealing/Pilferix_MountController.h"
#include "games/base_stealing/Pilferix_PlayerSkin.h"

// Puts on the player what he has chosen in the shop. He comes back on his mount, but as himself.
class Pilferix_SkinController : public Component {
 public:
  static inline Ref<Pilferix_SkinController> Instance;

  Ref<Pilferix_PlayerSkin> m_player;
  Ref<Pilferix_MountController> mPlayerMount;
  std::vector<Ref<Pilferix_MountController>> m_riders;  // bots that ride something, whatever it is

  void EquipMount(int index);
  void EquipBrainrotSkin(int index);
  void GiveRandomMount(Pilferix_MountController& rider) const;

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override;
};
