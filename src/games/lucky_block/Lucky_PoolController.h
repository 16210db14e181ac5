#pragma once

#include "games/lucky_block/Lucky_Block.h"
#include "ui/PoolRegistry.h"

#include <map>

// Lends out blocks and all that belongs to them. Nothing is made ahead.
class Lucky_PoolController : public PoolRegistry {
 public:
  static constexpr int kPriority = WakeOrder::Registers;
  static inline Ref<Lucky_PoolController> Instance;

  void Build();

  // Inactive: whoever gets one places it first.
  Lucky_Block& GetBlock(const BlockData& data);
  Object& GetBlockModel(const BlockData& data);  // for those with one of their own
  Lucky_UIWorldPlinth& GetHealthBar() { return Spawn(poolHealthUI); }
  Lucky_UIEvent& GetEventMarker() { return Spawn(poolEventUI); }
  using PoolRegistry::Return;
  void ReturnAll() override;

 protected:
  void Wake() override { Instance = *this; }

 private:
  ComponentPool<Lucky_BlockStatic> poolBlockStatic;
  ComponentPool<Lucky_BlockDynamic> poolBlockDynamic;
  ComponentPool<Lucky_UIWorldPlinth> poolHealthUI;
  ComponentPool<Lucky_UIEvent> poolEventUI;
  std::map<Lucky_BlockType, Pool> m_models;
};
