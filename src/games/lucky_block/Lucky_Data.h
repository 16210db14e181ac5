#pragma once

#include "engine/data/Asset.h"
#include "engine/graphics/Surroundings.h"
#include "engine/objects/Component.h"
#include "engine/sound/SoundClip.h"
#include "gameplay/creatures/Brainrot_EventAdminData_SO.h"
#include "gameplay/gear/Lucky_PickaxeDataController.h"
#include "gameplay/lessons/Kestrin_TutorialController.h"

// What designers tune of the quarry, and what it remembers of its player.

enum class Lucky_BlockType {
  Basic,
  Rare,
  Epic,
  Legendary,
  SixSeven,
  Gold,
  Diamond,
  Air,
  Lava,
  Galaxy,
  Water,
  Rainbow,
  Mythic = 21,
  Secret,
  Angle,
  God
};

struct BlockData {
  std::string blockName;
  Lucky_BlockType blockType = Lucky_BlockType::Basic;
  std::string model;      // in assets/models/blocks
  bool ownModel = false;  // it turns, and is lent to the block; else the block only shows it
  Colour colorPar;        // of the chips that fly
  Vec3 centerCollider{0, 0.5f, 0};
  Vec3 sizeCollider{1};  // times the scale
  float scale = 1;
  int hp = 5;
  int limit = 1;  // how many there may be

  std::string ModelName() const { return "blocks/" + model; }
};

struct BlockEventData {
  Lucky_BlockType blockType = Lucky_BlockType::Basic;
  int amount = 1;
};

struct Lucky_EventAdminData_SO {
  Brainrot_EventAdminData_SO creature;  // what it does to those from a marked block
  Sky sky;
  Colour fog;
  SoundClip bgEvent;
  std::vector<BlockEventData> blockEventData;  // one of these lands with it
};

struct Lucky_MapData_SO {
  std::vector<BlockData> blockData;         // always there
  std::vector<BlockData> blockDataDynamic;  // come now and then
  std::vector<Lucky_EventAdminData_SO> eventData;
};

// By rebirth: the creatures that the player must have at home.
struct RebirthData {
  std::vector<std::string> brainrotData;  // their names
};
struct Lucky_RebirthData_SO {
  std::vector<RebirthData> rebirthData;
};

class Lucky_DataController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Stored;  // all others read it when they wake
  static constexpr int kMiniGame = 1;     // in the catalogue

  enum Step { GoShop, BuyPickaxe, ClickPickaxe, GoBlock, GetBrainrot, GoBrainrotToHome, PlaceBrainrot, GetMoney };

  // --- What is kept; the setters store it at once ---
  static int TutorialStep();
  static bool IsTutorialDone() { return std::cmp_greater_equal(TutorialStep(), TutorialSteps().size()); }
  static int EquippedPickaxe() { return s_equippedPickaxe; }
  static int RebirthCount() { return s_rebirthCount; }
  static void SetEquippedPickaxe(int id);
  static void SetRebirthCount(int count);

  // --- What there is ---
  static const Lucky_MapData_SO& Map();
  static const std::vector<Lucky_PickaxeData>& Pickaxes();
  static const Lucky_PickaxeData& Pickaxe(int id);  // the nearest one there is
  static const std::vector<Kestrin_StepTutorData>& TutorialSteps();
  static const std::vector<std::string>& NeededForRebirth(int rebirth);  // past the last one it stays the same
  static const BlockData& GetBlockData(Lucky_BlockType type);
  static const Lucky_EventAdminData_SO& GetEventData(Brainrot_EventAdminType type);  // an unknown one is none

 protected:
  void Wake() override;

 private:
  static inline int s_equippedPickaxe = 0, s_rebirthCount = 0;
};
