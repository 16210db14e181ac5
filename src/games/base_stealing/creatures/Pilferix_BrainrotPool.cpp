/*
 * Builds one pool for each kind in the order of the data list, so a creature's number is also its
 * pool's index, and gathers returned creatures below itself.
 */
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"

#include "games/base_stealing/Pilferix_DataManager.h"

void Pilferix_BrainrotPool::Wake() {
  Instance = *this;
  poolInit = false;
}

void Pilferix_BrainrotPool::Begin() {
  for (const Pilferix::Brainrot& kind : Pilferix_DataManager::Instance->brainrotData.brainrots)
    Register(brainrotPools.emplace_back(*kind.baseBrainrot));
  PoolRegistry::Begin();
  poolInit = true;
}

void Pilferix_BrainrotPool::ReturnBrainrot(BaseBrainrot& brainrot) {
  brainrot.object().SetParent(&object());
  Return(brainrot);
}
