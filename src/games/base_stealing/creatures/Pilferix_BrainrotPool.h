#pragma once

#include "games/base_stealing/creatures/BaseBrainrot.h"
#include "ui/PoolRegistry.h"

#include <deque>
#include <map>

class MountSeat;

// The creatures of the yard, in one pool for each kind.
class Pilferix_BrainrotPool : public PoolRegistry {
 public:
  static constexpr int kPriority = WakeOrder::Registers;  // ready before anybody else begins

  static inline Ref<Pilferix_BrainrotPool> Instance;
  static inline bool poolInit = false;

  std::deque<ComponentPool<BaseBrainrot>> brainrotPools;  // by the creature's number

  BaseBrainrot& GetBrainrot(int id) { return Spawn(brainrotPools.at(static_cast<std::size_t>(id))); }  // inactive
  void ReturnBrainrot(BaseBrainrot& brainrot);

 protected:
  void Wake() override;
  void Begin() override;
  void Destroyed() override { poolInit = false; }
};
