/*
 * Keeps one pool for finds and one for food behind a single instance. What it lends still needs
 * its kind set before it is spawned.
 */
#pragma once

#include "games/prison_dig/digging/Dig_Pickups.h"
#include "ui/PoolRegistry.h"

// Lends out finds and food. Who gets one spawns it.
class Dig_PoolController : public PoolRegistry {
 public:
  static constexpr int kPriority = WakeOrder::Registers;
  static inline Ref<Dig_PoolController> Instance;

  void Build();

  Dig_ItemInteract& GetItem() { return Spawn(items); }
  Dig_FoodInteract& GetFood() { return Spawn(food); }
  // Also those still shrinking; food stays out.
  void ReturnFinds() { items.ReturnAll(); }

 protected:
  void Wake() override { Instance = *this; }

 private:
  ComponentPool<Dig_ItemInteract> items;
  ComponentPool<Dig_FoodInteract> food;
};
