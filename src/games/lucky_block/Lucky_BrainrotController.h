#pragma once

#include "engine/effects/SpriteRenderer.h"
#include "gameplay/creatures/CreatureFlicker.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "games/lucky_block/Lucky_Block.h"

// A creature of the quarry: one from a marked block earns more, and says so. What earns a lot costs an advertisement.
class Lucky_PlinthBaseBrainrot : public PlinthBaseBrainrot {
 public:
  static constexpr int64_t kFreeProfit = 2000;

  void SetEventAdminType(Brainrot_EventAdminType type) override;
  void ApplyData(const Brainrot_BaseData& data) override;

 protected:
  void Wake() override;

 private:
  void SetPrice();
  Ref<SpriteRenderer> icEvent;
};

// What comes out of a broken block, and how long it stays. Those that lie in the quarry or are carried home are the
// active ones.
class Lucky_BrainrotController : public PlinthBrainrot_DataController {
 public:
  static Lucky_BrainrotController& Here() { return static_cast<Lucky_BrainrotController&>(*Instance); }

  void SpawnFromBlock(bool byPlayer, Lucky_Block& block);
  // A creature of this kind, after it has flickered through others.
  using PlinthBrainrot_DataController::SpawnBrainrot;
  BrainrotVisual& SpawnBrainrot(bool byPlayer, Brainrot_EventAdminType event, int id);
  int RollKind(Lucky_BlockType block) const;  // better blocks give better ones

  bool IsActive(const PlinthBaseBrainrot& creature) const;
  PlinthBaseBrainrot* NearestToTake(Vec3 to) const;  // none: all of them are on somebody's head

 protected:
  void Wake() override;
  void InitGearData() override {}  // the toolbar's part
  void Begin() override { Every(1, &Lucky_BrainrotController::Expire); }

 private:
  Routine Reveal(Ref<BrainrotVisual> visual, bool byPlayer, Brainrot_EventAdminType event, int id);
  void Expire();

  CreatureFlicker m_flicker;
  int m_special = 0;  // what every surprise block holds
};
