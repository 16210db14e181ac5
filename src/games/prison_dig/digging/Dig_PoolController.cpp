#include "games/prison_dig/digging/Dig_PoolController.h"

namespace {
constexpr int kAhead = 5;
}

void Dig_PoolController::Build() {
  const AsTemplate templates;
  items.Configure(Add<Dig_ItemInteract>("Find"), kAhead);
  food.Configure(Add<Dig_FoodInteract>("Food"), kAhead);
  // One that was still on its way into the bag ends there, not with its next user.
  items.OnReturned.Add([](Dig_ItemInteract& find) { find.object().StopAll(); });
  food.OnReturned.Add([](Dig_FoodInteract& meal) { meal.object().StopAll(); });
  Register(items);
  Register(food);
}
