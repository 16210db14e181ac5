/*
 * Puts together the additions to the yard and hands each to whoever uses it: shop tables and
 * trackers to the data manager, popups to the screens, looks and a loadout to the player, machines
 * and blocks to the belt. AddMachines reads the lucky popup that AddPopups stores in the screens,
 * so AddPopups has to come first if the popup is to know the machines. AddLooks is shared by the
 * player and the riders.
 */
#include "games/base_stealing/YardExtras.h"

#include "games/base_stealing/BaseSkinPopup.h"
#include "games/base_stealing/CollectionPopup.h"
#include "games/base_stealing/FreeMoneyPopup.h"
#include "games/base_stealing/Gold_LuckyBlock.h"
#include "games/base_stealing/LuckyPopup.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/Pilferix_SkinController.h"
#include "games/base_stealing/RainbowBase_Block.h"
#include "games/base_stealing/RebirthPopup.h"
#include "games/base_stealing/Reward_LuckyBlock.h"
#include "games/base_stealing/ServerLuckyPopup.h"
#include "games/base_stealing/SkinTrackers.h"
#include "games/base_stealing/SlapAction.h"
#include "games/base_stealing/StorePopup.h"
#include "games/base_stealing/WeaponDisplayRack.h"
#include "games/base_stealing/WeaponLoadout.h"
#include "games/base_stealing/Weather_LuckyBlock.h"
#include "games/base_stealing/Weathers.h"

namespace {

const Asset<SO_WeaponShopData> kWeapons("base_stealing_weapons");
const Asset<SO_MountShopData> kMounts("base_stealing_mounts");
const Asset<SO_BrainrotShopData> kLooks("base_stealing_looks");

// On the belt, which runs along z.
constexpr std::array<float, kWeathers.size()> kMachinesAt{-11.5f, -5, 5, 11.5f};

// The two slots lie 1.7 to either side of `at`, since i takes only the values -1 and 1. Weapons
// that need no advertisement are left out; the others get a zone each.
void AddWeaponRack(Vec3 at) {
  constexpr float kApart = 3.4f;
  auto& rack = Add<WeaponDisplayRack>("Weapons for films", {.at = at});
  for (int i = -1; i <= 1; i += 2) rack.m_slots.push_back(at + kRight * (kApart / 2 * static_cast<float>(i)));
  for (const WeaponShopData& row : kWeapons->m_weaponItemData) {
    if (row.m_adsRequired == 0) continue;
    auto& zone = Add<WeaponAdZone>(row.m_weaponName, {.at = at});
    zone.Offer(row.m_weaponName);
    // The zones all stand on the same spot, so none of them starts switched on; the rack holds
    // them in m_others.
    zone.object().SetActive(false);
    rack.m_others.emplace_back(zone);
  }
}

}  // namespace

void YardExtras::AddOffers(Pilferix_DataManager& data) {
  data.m_weaponShopData = *kWeapons;
  data.m_mountShopData = *kMounts;
  data.m_brainrotShopData = *kLooks;
  data.m_brainrotSkinAdTracker = data.With<Pilferix_BrainrotSkinAdUnlockTracker>();
  data.m_mountAdTracker = data.With<Pilferix_MountAdUnlockTracker>();
}

void YardExtras::AddPopups(UIController& popups, Pilferix_UIController& screens) {
  screens.collectionPopup = popups.AddPopup<CollectionPopup>();
  screens.rebirthPopup = popups.AddPopup<RebirthPopup>();
  screens.storePopup = popups.AddPopup<StorePopup>();
  screens.luckyPopup = popups.AddPopup<LuckyPopup>();
  screens.baseSkinPopup = popups.AddPopup<BaseSkinPopup>();
  screens.serverLuckyPopup = popups.AddPopup<ServerLuckyPopup>();
  screens.freeMoneyPopup = popups.AddPopup<FreeMoneyPopup>();
}

void YardExtras::AddLooks(Object& character) {
  character.With<Pilferix_PlayerSkin>();
  character.With<Pilferix_MountController>();
}

// AddLooks has to come before the lookups below, because it adds the skin and the mount controller
// that they fetch.
void YardExtras::AddPlayerThings(Object& player, const std::vector<Ref<Object>>& riders) {
  AddLooks(player);
  AddSlapping(player);
  auto& looks = Add<Pilferix_SkinController>("Looks");
  looks.m_player = player.Get<Pilferix_PlayerSkin>();
  looks.mPlayerMount = player.Get<Pilferix_MountController>();
  for (const Ref<Object>& rider : riders) {
    AddLooks(*rider);
    // Of a rider only the mount is listed here, while the player is entered with both skin and
    // mount.
    looks.m_riders.emplace_back(rider->Get<Pilferix_MountController>());
  }
  auto& loadout = Add<WeaponLoadout>("Loadout");
  loadout.m_player = player.Get<WeaponController>();
  // The same weapon name that AddHeistBot gives its bots by default.
  loadout.m_initWP.m_weaponName = "slap_hand";
  loadout.m_initWP.m_displayName = "Slap Hand";
  loadout.m_initWP.m_icon = "model/slap-hand";
}

void YardExtras::AddMachines(BrainrotSpawnerManager& belt, const Pilferix_UIController& screens) {
  // Null if no popup is set or if it is of another type; the machines are then built all the same,
  // but not listed in it.
  auto* popup = dynamic_cast<LuckyPopup*>(screens.luckyPopup.Get());
  for (int i = 0; i < static_cast<int>(kWeathers.size()); ++i) {
    const float along = kMachinesAt[static_cast<std::size_t>(i)];
    auto& machine = Add<GateBrainrot>("Weather machine", {.at = {0, 0, along}, .weather = i});
    belt.gateBrainrots.emplace_back(machine);
    // Pads alternate between the sides of the belt: machine 0 has its pad at x -3.4, z -11.5,
    // machine 1 at x 3.4, z -5.
    const float side = i % 2 == 0 ? -1.0f : 1.0f;
    auto& pad = Add<GateAdZone>("Weather pad", {.at = {side * 3.4f, 0, along}, .radius = 1});
    pad.gateBrainrot = machine;
    pad.GateID = i;
    if (popup) popup->AddMachine(pad);
  }
  belt.luckyBlock = Add<Gold_LuckyBlock>("Gold block", {});
  belt.weatherLucky = Add<Weather_LuckyBlock>("Weather block", {});
  belt.luckyBlock->object().SetActive(false);
  belt.weatherLucky->object().SetActive(false);
  // A closed round: the last point repeats the first, which makes a rectangle of 14 by 42.
  belt.rainbowBaseBlock =
      Add<RainbowBase_Block>("Walking house", {.path = {{7, 0, -21}, {7, 0, 21}, {-7, 0, 21}, {-7, 0, -21}, {7, 0, -21}}});
}

void YardExtras::AddPlaces() {
  Add<Pilferix_EffectManager>("Effects", {});
  AddWeaponRack({8, 0, 25});
  for (const int mount : {1, 3}) {
    // Mount 1 goes to x -13 and mount 3 to x 13.
    auto& zone = Add<MountAdZone>("Mount", {.at = {mount == 1 ? -13.0f : 13.0f, 0, -26}});
    zone.m_petId = mount;
  }
  auto& block = Add<Reward_LuckyBlock>("Lucky block", {.radius = 1.2f});
  block.object().SetActive(false);
  auto& spawner = Add<LuckyBlockSpawner>("Lucky blocks");
  // One block serves all five positions, so the spawner gets a reference to it and not a block for
  // each.
  spawner.m_block = block;
  spawner.m_spawnPos = {{-6, 0, 23}, {6, 0, -23}, {-6, 0, -23}, {0, 0, 26}, {0, 0, -26}};
}
