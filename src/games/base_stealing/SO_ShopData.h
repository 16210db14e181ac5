#pragma once

#include "engine/interface/Sprite.h"
#include "engine/maths/Maths.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

class BaseWeapon;
class MountSeat;

// What is sold in this game: looks, mounts and weapons. The scene fills the lists before it wakes.

enum class ShopItemType { None, Ads, IAP };

struct PilferixShopItemData {
  ShopItemType m_itemType = ShopItemType::Ads;
  Sprite m_icon;
  int m_adsRequired = 1;  // of a weapon, 0: it is bought with money
};

// Looks and mounts are known by their places in the lists, also in saved games; at most 50 of each. The first one is
// none at all.
struct BrainrotShopData : PilferixShopItemData {
  std::string m_brainrotSkin;  // a model; none: the character's own
  Vec3 m_offset{0};
};
struct SO_BrainrotShopData {
  std::vector<BrainrotShopData> m_brainrotShopData;
};

struct MountShopData : PilferixShopItemData {
  Ref<MountSeat> mountTemplate;
};
struct SO_MountShopData {
  std::vector<MountShopData> mountShopData;
};

// Weapons are known by the name that their template has, too.
struct WeaponShopData : PilferixShopItemData {
  std::string m_weaponName;
  std::string m_displayName;
  std::string m_description;
  Ref<BaseWeapon> m_weaponTemplate;
  int m_price = 0;
};
struct SO_WeaponShopData {
  std::vector<WeaponShopData> m_weaponItemData;
};
