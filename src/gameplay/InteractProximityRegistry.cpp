/*
 * Compares the player's distance to each target with what the target itself reports, and calls it
 * only where the two differ. LookAround runs in the loop's Routines turn. Targets, player and
 * frame count are kept per scene, and without a player nobody is looked at.
 */
#include "gameplay/InteractProximityRegistry.h"

#include "engine/events/PerScene.h"

#include <vector>

namespace {

constexpr int kFramesBetweenLooks = 5;

struct Registry {
  std::vector<Ref<ProximityInteractable>> targets;
  Ref<const Transform> player;
  int frame = 0;
};
PerScene<Registry> g_registry;

void LookAround() {
  Registry& registry = *g_registry;
  // Looks at counts 0, 5, 10 and so on; the count stands still while there is no player.
  if (!registry.player || registry.frame++ % kFramesBetweenLooks != 0) return;
  for (std::size_t i = 0; i < registry.targets.size(); ++i) {  // who is told may add and remove targets
    // A copy, because a callback that adds a target may move the vector's contents.
    const Ref<ProximityInteractable> target = registry.targets[i];
    if (!target || !registry.player) continue;
    const bool near = target->CanShowPrompt() &&
                      Distance(registry.player->Position(), target->GetPosition()) <= target->GetInteractDistance();
    // The target keeps the state: unless OnEnterRange makes IsInRange true, it is called again at
    // the next look.
    if (near == target->IsInRange()) continue;
    if (near)
      target->OnEnterRange();
    else
      target->OnExitRange();
  }
}

[[maybe_unused]] const bool g_joined = (Loop::Join(Turn::Routines, LookAround), true);

}  // namespace

void InteractProximityRegistry::Register(ProximityInteractable& target) {
  auto& targets = g_registry->targets;
  if (std::ranges::find(targets, &target) == targets.end()) targets.emplace_back(target);
}

void InteractProximityRegistry::Unregister(const ProximityInteractable& target) {
  std::erase_if(g_registry->targets, [&target](const auto& entry) { return !entry || entry == &target; });
}

void InteractProximityRegistry::StartTracking(const Transform& player) { g_registry->player = player; }
void InteractProximityRegistry::StopTracking() { *g_registry = {}; }
bool InteractProximityRegistry::IsTracking() { return bool(g_registry->player); }
