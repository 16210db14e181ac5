#pragma once

#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"
#include "engine/models/Figure.h"
#include "gameplay/lessons/Kestrin_TutorialController.h"

// What designers tune of the prison: assets/data/prison_dig.json.

// A model, and how it lies in the hand, on a stall or on a plate that shows any tool.
struct ModelOffsetData {
  std::string model;
  Vec3 position{0}, rotation{0}, scale{1};
};

// Shows tools on one figure, one after another.
struct Dig_ModelApplier {
  Ref<Figure> figure;

  void Apply(const ModelOffsetData& data, bool withOffsets = true) const;
};

// What the player can own. Saved games know a tool by its id.
struct Dig_ItemTool_SO {
  int itemId = -1;  // shovels from 0 on, bags from 50, food from 100; each has another one
  std::string itemName;
  Sprite icon;  // none in the file: its model
  int price = 0;
  ModelOffsetData modelOffsetData;

  Dig_ItemTool_SO() = default;
  Dig_ItemTool_SO(const Dig_ItemTool_SO&) = default;
  Dig_ItemTool_SO& operator=(const Dig_ItemTool_SO&) = default;
  virtual ~Dig_ItemTool_SO() = default;
  void Loaded() {
    if (!icon) icon = "model/" + modelOffsetData.model;
  }
  void Fields(const auto& visit) {
    visit("itemId", itemId);
    visit("itemName", itemName);
    visit("icon", icon);
    visit("price", price);
    visit("modelOffsetData", modelOffsetData);
  }
};

struct ShovelUpgradeData {
  float size = 1.6f;      // metres, of the cube that a swing reaches
  float cooldown = 0.9f;  // seconds from swing to swing
  int opacity = 3;        // its strength: the firmness that a swing takes from each cube
  float range = 3;        // metres, of the arm
};
struct Dig_ShovelData_SO : Dig_ItemTool_SO {
  ShovelUpgradeData upgradeInfoData;
  std::string swing;  // the clip before the player's eyes

  void Fields(const auto& visit) {
    Dig_ItemTool_SO::Fields(visit);
    visit("upgradeInfoData", upgradeInfoData);
    visit("swing", swing);
  }
};

struct Dig_BagData_SO : Dig_ItemTool_SO {
  int limitCapacity = 8;  // finds

  void Fields(const auto& visit) {
    Dig_ItemTool_SO::Fields(visit);
    visit("limitCapacity", limitCapacity);
  }
};

struct Dig_FoodData_SO : Dig_ItemTool_SO {
  int energy = 10;

  void Fields(const auto& visit) {
    Dig_ItemTool_SO::Fields(visit);
    visit("energy", energy);
  }
};

struct Dig_ShovelDataManager_SO {
  Sprite iconInteract;                        // of the button that uses one
  std::vector<Dig_ShovelData_SO> shovelData;  // by level
};
struct Dig_BagDataManager_SO {
  std::vector<Dig_BagData_SO> bagData;  // by level
};
struct Dig_FoodDataManager_SO {
  Sprite iconInteract;
  std::vector<Dig_FoodData_SO> foodData;
};

// What lies in the earth. Saved games know a find by its place in the list.
struct ItemColliderData {
  float scale = 1;                          // twice that of the model
  Vec3 colliderCenter{0}, colliderSize{1};  // of the model, which turns about that middle
};
struct Dig_ItemData {
  std::string name;
  std::string model;
  int price = 0;
  ItemColliderData colliderData;
  Sprite displaySprite;  // none in the file: its model

  void Loaded() {
    if (!displaySprite) displaySprite = "model/" + model;
  }
};
struct Dig_ItemInteractData_SO {
  std::vector<Dig_ItemData> m_items;
};

struct Dig_Data {
  Dig_ShovelDataManager_SO shovelDataManager;
  Dig_BagDataManager_SO bagDataManager;
  Dig_FoodDataManager_SO foodDataManager;
  Dig_ItemInteractData_SO itemData;
  Kestrin_StepTutorData_SO stepTutorData;

  void Loaded() const;  // refuses tools that can't be told apart
};
