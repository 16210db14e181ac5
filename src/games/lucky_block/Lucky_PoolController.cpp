/*
 * Lends blocks, health bars, event markers and block models from pools. Build sets up the four
 * fixed pools and must run before the first block is asked for; the pools of models appear by
 * block type at the first request. A block that comes back releases its attachments through
 * OnReturned.
 */
#include "games/lucky_block/Lucky_PoolController.h"

#include "engine/models/Figure.h"

void Lucky_PoolController::Build() {
  const AsTemplate templates;
  poolBlockStatic.Configure(Add<Lucky_BlockStatic>("Block"), 0);
  poolBlockDynamic.Configure(Add<Lucky_BlockDynamic>("Block"), 0);
  poolHealthUI.Configure(Add<Lucky_UIWorldPlinth>("Health"), 0);
  poolEventUI.Configure(Add<Lucky_UIEvent>("Event"), 0);
  poolBlockStatic.OnReturned.Add([](Lucky_Block& block) { block.ReleaseAttachments(); });
  poolBlockDynamic.OnReturned.Add([](Lucky_Block& block) { block.ReleaseAttachments(); });
}

Lucky_Block& Lucky_PoolController::GetBlock(const BlockData& data) {
  if (data.ownModel) return Spawn(poolBlockDynamic);
  return Spawn(poolBlockStatic);
}

Object& Lucky_PoolController::GetBlockModel(const BlockData& data) {
  Pool& pool = m_models[data.blockType];
  // The first request for a type makes the template, and later ones use it again. The key is the
  // block type, so all data of one type share the model of the first.
  if (!pool.m_template) {
    const AsTemplate asTemplate;
    pool.Configure(Add<Figure>("Model", {.model = data.ModelName()}).object(), 0);
  }
  return Spawn(pool);
}

void Lucky_PoolController::ReturnAll() {
  poolBlockStatic.ReturnAll();
  poolBlockDynamic.ReturnAll();
  poolHealthUI.ReturnAll();
  poolEventUI.ReturnAll();
  for (auto& [type, pool] : m_models) pool.ReturnAll();
}
