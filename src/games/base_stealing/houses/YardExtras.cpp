/*
 * The shop data, popups, player equipment, machines and offers of the yard are created and wired
 * together here. The functions keep no state of their own; what they make is handed over through
 * references in the data, the screens, the belt and the objects themselves. AddPopups has to come
 * before AddMachines, which hands each weather pad to the lucky popup.
 */
#include "games/base_stealing/houses/YardExtras.h"

#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/Pilferix_SkinController.h"
#include "games/base_stealing/SkinTrackers.h"
#include "games/base_stealing/houses/CraftingMachine.h"
#include "games/base_stealing/houses/Gold_LuckyBlock.h"
#include "games/base_stealing/houses/RainbowBase_Block.h"
#include "games/base_stealing/houses/Reward_LuckyBlock.h"
#include "games/base_stealing/houses/Reward_StartMachine.h"
#include "games/base_stealing/houses/Weather_LuckyBlock.h"
#include "games/base_stealing/houses/Weathers.h"
#include "games/base_stealing/popups/BaseSkinPopup.h"
#include "games/base_stealing/popups/CollectionPopup.h"
#include "games/base_stealing/popups/FreeMoneyPopup.h"
#include "games/base_stealing/popups/LuckyPopup.h"
#include "games/base_stealing/popups/RebirthPopup.h"
#include "games/base_stealing/popups/ServerLuckyPopup.h"
#include "games/base_stealing/popups/StorePopup.h"
#include "games/base_stealing/weapons/SlapAction.h"
#include "games/base_stealing/weapons/WeaponDisplayRack.h"
#include "games/base_stealing/weapons/WeaponLoadout.h"

namespace {

const Asset<SO_WeaponShopData> kWeapons("base_stealing_weapons");
const Asset<SO_MountShopData> kMounts("base_stealing_mounts");
const Asset<SO_BrainrotShopData> kLooks("base_stealing_looks");

// The belt runs along z. Beyond its ends, as far as the hedge, is room for what nobody steps on by chance.
constexpr float kEnd = 25;

void AddWeaponRack(Vec3 at) {
  constexpr float kApart = 1.8f;
  auto& rack = Add<WeaponDisplayRack>("Weapons to be had", {.at = at});
  // The two places lie 1.8 to either side of the middle, 3.6 apart.
  rack.m_slots = {at - kRight * kApart, at + kRight * kApart};
  for (const WeaponShopData& row : kWeapons->m_weaponItemData) {
    // A weapon that needs no advertisements gets no zone.
    if (row.m_adsRequired == 0) continue;
    auto& zone = Add<WeaponAdZone>(row.m_weaponName, {.at = at});
    zone.Offer(row.m_weaponName);
    // All zones share one spot, so they start turned off and are left to the rack through
    // m_others.
    zone.object().SetActive(false);
    rack.m_others.emplace_back(zone);
  }
}

GateAdZone& AddWeatherPad(GateBrainrot& machine, int number, Vec3 at) {
  auto& pad = Add<GateAdZone>("Weather pad", {.at = at, .radius = 1.1f});
  pad.transform().SetLocalEulerAngles({0, 180, 0});  // to be read by who comes from the belt
  pad.gateBrainrot = machine;
  pad.GateID = number;
  // What is added from here on belongs to the pad, so the sign's place is counted from the pad.
  const Inside inside(pad);
  const Weather& weather = kWeathers[static_cast<std::size_t>(number)];
  Add<WorldCanvas>("Sign", {.at = {0, 2, 0}, .size = {320, 70}}, [&] {
    Add<Text>({.text = weather.name, .textSize = 52, .colour = weather.colour});
  }).With<Billboard>();
  return pad;
}

void AddLuckyBlocks() {
  auto& block = Add<Reward_LuckyBlock>("Lucky block", {.radius = 1.2f});
  // TrySpawn does nothing while the block is active, so it has to start turned off to be given a
  // place.
  block.object().SetActive(false);
  auto& spawner = Add<LuckyBlockSpawner>("Lucky blocks");
  spawner.m_block = block;
  spawner.m_spawnPos = {{-18, 0, kEnd}, {18, 0, kEnd}, {-18, 0, -kEnd}, {18, 0, -kEnd}, {0, 0, kEnd}};
}

void AddCraftingMachine(Vec3 at) {
  auto& machine = Add<CraftingMachine>("Crafting machine", {.at = at, .yaw = 180});
  // For a machine at (-9, 0, 26) the pad stands at (-5.5, 0, 25.4).
  Add<Reward_StartMachine>("Start", {.at = at + Vec3(3.5f, 0, -0.6f), .radius = 1.1f}).machine = machine;
}

}  // namespace

void YardExtras::AddOffers(Pilferix_DataManager& data) {
  data.m_weaponShopData = *kWeapons;
  // The shop pages for mounts and looks count their rows in Wake, so these tables have to be in
  // place before that.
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

void YardExtras::AddPlayerThings(Object& player, const std::vector<Ref<Object>>& riders) {
  AddSlapping(player);
  auto& looks = Add<Pilferix_SkinController>("Wardrobe");
  looks.m_player = player.With<Pilferix_PlayerSkin>();
  looks.mPlayerMount = player.With<Pilferix_MountController>();
  // The wardrobe also gets each bot's mount controller, apart from the player's own.
  for (const Ref<Object>& rider : riders) looks.m_riders.emplace_back(rider->With<Pilferix_MountController>());
  auto& loadout = Add<WeaponLoadout>("Loadout");
  loadout.m_player = player.Get<WeaponController>();
  // The first weapon is described by hand here, not taken from a row of kWeapons.
  loadout.m_initWP.m_weaponName = "slap_hand";
  loadout.m_initWP.m_displayName = "Slap Hand";
  loadout.m_initWP.m_icon = "model/slap-hand";
}

void YardExtras::AddMachines(BrainrotSpawnerManager& belt, const Pilferix_UIController& screens) {
  // The cast isn't checked: it relies on AddPopups having put a LuckyPopup here.
  auto& popup = static_cast<LuckyPopup&>(*screens.luckyPopup);
  for (int i = 0; i < static_cast<int>(kWeathers.size()); ++i) {
    const float along = kWeathers[static_cast<std::size_t>(i)].machineAt;
    auto& machine = Add<GateBrainrot>("Weather machine", {.at = {0, 0, along}, .weather = i});
    // Added in the order of kWeathers, because Weather_LuckyBlock finds a machine by its weather's
    // number.
    belt.gateBrainrots.emplace_back(machine);
    // The pad uses the same distance sideways: Slime Rain has its machine at z -10 and its pad at
    // x -10, z -25.
    popup.AddMachine(AddWeatherPad(machine, i, {along, 0, -kEnd}));
  }
  belt.luckyBlock = Add<Gold_LuckyBlock>("Gold block", {});
  belt.weatherLucky = Add<Weather_LuckyBlock>("Weather block", {});
  belt.luckyBlock->object().SetActive(false);
  belt.weatherLucky->object().SetActive(false);
  // The path's last point repeats the first, so a whole round of 122 units ends where the next
  // begins.
  constexpr float kWay = 8.5f, kTurn = 22;
  belt.rainbowBaseBlock = Add<RainbowBase_Block>(
      "Walking house",
      {.path = {{kWay, 0, -kTurn}, {kWay, 0, kTurn}, {-kWay, 0, kTurn}, {-kWay, 0, -kTurn}, {kWay, 0, -kTurn}}});
}

void YardExtras::AddPlaces() {
  Add<Pilferix_EffectManager>("Shared effects", {});
  AddWeaponRack({9, 0, kEnd});
  AddCraftingMachine({-9, 0, kEnd + 1});
  AddLuckyBlocks();
  for (const int mount : {1, 3}) {  // in the corners: they ask at the first touch
    // Mount 1 stands at x -28, z 27 and mount 3 in the opposite corner, at x 28, z -27.
    const float side = mount == 1 ? -1.0f : 1.0f;
    Add<MountAdZone>("Mount", {.at = {side * 28, 0, -side * (kEnd + 2)}}).m_petId = mount;
  }
}
