/*
 * Decides whether a new hole holds a find, and watches over those that stick in the earth.
 * TrySpawn borrows one from the pool and tracks it; SettleItems, run after the ground has changed,
 * lets go of those without earth near them. A find that has fallen is no longer tracked, but
 * FindVisible still sees it, since it searches the scene and not the list.
 */
#include "games/prison_dig/digging/Dig_ItemScatter.h"

#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"
#include "games/prison_dig/Dig_DataController.h"
#include "games/prison_dig/Prison.h"
#include "games/prison_dig/digging/Dig_DigController.h"
#include "games/prison_dig/digging/Dig_PoolController.h"

namespace {
constexpr int kChances = 10;
constexpr float kDeepest = -0.2f, kFarthest = 0.3f;  // metres out of the earth
constexpr float kFalls = 0.2f;                       // so far out nothing holds it
constexpr float kBuried = 0.4f;                      // so deep in the earth one still sees it
}  // namespace

// One in ten holes, and ever more until there is something.
void Dig_ItemScatter::TrySpawn(Vec3 origin, Vec3 direction, float reach) {
  // At 1 only a roll of 1 gets through, at 4 a roll of up to 4, at 10 any roll: after nine
  // failures the tenth hole passes.
  if (luckCounter < Random::Between(1, kChances)) {
    ++luckCounter;
    return;
  }
  // Starts over even if no earth is found below.
  luckCounter = 1;
  const auto wall = Physics::Raycast(origin, direction, reach);
  if (!wall || wall->collider->object().layer() != prison::kEarthLayer) return;
  const float out = Random::Between(kDeepest, kFarthest);
  Dig_ItemInteract& find = Dig_PoolController::Instance->GetItem();
  find.SetItem(Random::Below(0, static_cast<int>(Dig_DataController::Items().size())));
  // Counted back towards him from the wall: at 0.1 it sticks, at 0.25 it hangs free and falls at
  // once, at -0.2 it is buried.
  find.Spawn(wall->point - Normalized(direction) * out, Random::Rotation(), out >= kFalls);
  tracked.emplace_back(find);
  AudioManager::Play("finds");
}

void Dig_ItemScatter::SettleItems() {
  std::erase_if(tracked, [](const Ref<Dig_ItemInteract>& find) {
    const bool held = Dig_DigController::Instance->ground->IsSolidNear(find->Position(), kFalls);
    if (!held) find->SetPhysicsActive(true);
    return !held;
  });
}

const Dig_ItemInteract* Dig_ItemScatter::FindVisible(Vec3 from) const {
  constexpr float kNear = 4.5f;
  const Dig_ItemInteract* nearest = nullptr;
  float reach = kNear;
  for (const auto* find : FindAllInScene<Dig_ItemInteract>()) {
    const Vec3 way = find->Position() - from;
    const float far = Length(way);
    if (!find->canInteract || far > reach) continue;
    // The ray ends 0.4 short of the find, so thin earth over it doesn't hide it: for one at 3
    // metres, 2.6 have to be clear.
    if (Physics::Raycast(from, way, far - kBuried, LayerMask(kDefaultLayer) | prison::kEarthLayer)) continue;
    nearest = find;
    reach = far;
  }
  return nearest;
}

// Does nothing for one that has already fallen.
void Dig_ItemScatter::Untrack(const Dig_ItemInteract& item) { std::erase(tracked, &item); }

void Dig_ItemScatter::Clear() {
  Dig_PoolController::Instance->ReturnFinds();
  tracked.clear();
}
