/*
 * Connects the shop's choices with the characters: each Equip method records the index in the data
 * manager and then applies that row to the player. Begin restores the stored mount, resets the
 * skin and gives the listed bots random mounts.
 */
#include "games/base_stealing/Pilferix_SkinController.h"

#include "engine/maths/Random.h"
#include "games/base_stealing/Pilferix_DataManager.h"

using Data = Pilferix_DataManager;

void Pilferix_SkinController::Begin() {
  const auto& mounts = Data::Instance->m_mountShopData.mountShopData;
  if (const int mount = Data::GetEquippedMount(); mount > 0 && mount < static_cast<int>(mounts.size()))
    EquipMount(mount);
  // This also stores 0 as the equipped skin, replacing the earlier choice.
  EquipBrainrotSkin(0);
  for (const auto& rider : m_riders)
    if (rider) GiveRandomMount(*rider);
}

void Pilferix_SkinController::EquipMount(int index) {
  Data::SetEquippedMount(index);
  // The index must lie within the shop list, since at throws otherwise; 0 takes him off his mount.
  mPlayerMount->ApplyMount(Data::Instance->m_mountShopData.mountShopData.at(static_cast<std::size_t>(index)));
}

void Pilferix_SkinController::EquipBrainrotSkin(int index) {
  Data::SetEquippedBrainrotSkin(index);
  m_player->ApplyBrainrotSkin(
      Data::Instance->m_brainrotShopData.m_brainrotShopData.at(static_cast<std::size_t>(index)));
}

// The first row is none.
void Pilferix_SkinController::GiveRandomMount(Pilferix_MountController& rider) const {
  const auto& mounts = Data::Instance->m_mountShopData.mountShopData;
  // The upper bound is excluded: with 4 rows the pick is 1, 2 or 3.
  if (const int count = static_cast<int>(mounts.size()); count > 1)
    rider.ApplyMount(mounts[static_cast<std::size_t>(Random::Below(1, count))]);
}
