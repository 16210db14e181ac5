/*
 * Configures and registers two pools, for finds and for food, from objects built as templates.
 */
#include "games/prison_dig/Dig_PoolController.h"

namespace {
constexpr int kAhead = 5;
}

void Dig_PoolController::Build() {
  const AsTemplate templates;
  items.Configure(Add<Dig_ItemInteract>("Find"), kAhead);
  food.Configure(Add<Dig_FoodInteract>("Food"), kAhead);
  Register(items);
  Register(food);
}
