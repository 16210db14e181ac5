#pragma once

#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"
#include "games/base_stealing/weapons/WeaponTemplate.h"

// What is sold in this game: looks, mounts and weapons. See assets/data/base_stealing_*.json.

enum class ShopItemType { None, Ads, IAP };

struct PilferixShopItemData {
  ShopItemType m_itemType = ShopItemType::Ads;
  Sprite m_icon;
  std::string m_displayName;
  int m_adsRequired = 0;  // of a weapon, 0: it is bought with money
};

// Looks and mounts are known by their places in the lists, also in saved games: new ones go to the end, and there are
// at most 50 of each. The first one is none at all.
struct BrainrotShopData : PilferixShopItemData {
  std::string m_brainrotSkin;  // a model; none: the character's own
  Vec3 m_offset{0};
  void Fields(const auto& visit) {
    ForEachField<PilferixShopItemData>(*this, visit);
    visit("brainrotSkin", m_brainrotSkin);
    visit("offset", m_offset);
  }
};
struct SO_BrainrotShopData {
  std::vector<BrainrotShopData> m_brainrotShopData;
};

struct MountShopData : PilferixShopItemData {
  std::string m_model;  // none: on foot
  float m_scale = 1;
  Vec3 m_sitPos{0};  // of the rider's feet, on the model as it is shown
  void Fields(const auto& visit) {
    ForEachField<PilferixShopItemData>(*this, visit);
    visit("model", m_model);
    visit("scale", m_scale);
    visit("sitPos", m_sitPos);
  }
};
struct SO_MountShopData {
  std::vector<MountShopData> mountShopData;
};

struct WeaponShopData : PilferixShopItemData {
  std::string m_weaponName;  // of its template
  std::string m_description;
  int m_price = 0;
  void Fields(const auto& visit) {
    ForEachField<PilferixShopItemData>(*this, visit);
    visit("weaponName", m_weaponName);
    visit("description", m_description);
    visit("price", m_price);
  }
};
struct SO_WeaponShopData {
  std::vector<WeaponShopData> m_weaponItemData;
};
