/*
 * Runs two scans, one with full distances and one that ignores heights, and tells targets when the
 * player comes into their distance or leaves it. The static classes at the end pass their calls to
 * one scan each. Whether a target is in range is kept by the target itself: a scan speaks up when
 * its own finding differs from IsInRange.
 */
#include "ui/markers/InteractProximityRegistry.h"

#include "engine/events/PerScene.h"
#include "engine/objects/Object.h"

namespace {

constexpr int kFramesBetweenLooks = 5;

// StopTracking assigns {} to a scan, so each kind needs a constructor without arguments that
// restores its way of measuring.
struct Buttons : ProximityScan {
  Buttons() : ProximityScan(false) {}
};
struct Places : ProximityScan {
  Places() : ProximityScan(true) {}
};
PerScene<Buttons> g_buttons;
PerScene<Places> g_places;

[[maybe_unused]] const bool g_joined = [] {
  Loop::Join(Turn::Routines, [] {
    g_buttons->LookAround();
    g_places->LookAround();
  });
  return true;
}();

}  // namespace

void ProximityScan::Register(ProximityInteractable& target) {
  if (std::ranges::find(m_targets, &target) == m_targets.end()) m_targets.emplace_back(target);
}

void ProximityScan::Unregister(const ProximityInteractable& target) {
  // Entries whose target is gone leave along with the one asked for.
  std::erase_if(m_targets, [&target](const auto& entry) { return !entry || entry == &target; });
}

float ProximityScan::DistanceTo(const ProximityInteractable& target) const {
  if (!m_player) return kInfinity;
  const Vec3 way = target.GetPosition() - m_player->Position();
  return Length(m_flat ? Flat(way) : way);
}

void ProximityScan::LookAround() {
  // The counter is 0, 5, 10 and so on when it looks, so four calls of five end here.
  if (m_frame++ % kFramesBetweenLooks != 0) return;
  for (std::size_t i = 0; i < m_targets.size(); ++i) {  // who is told may add and remove targets
    // A copy, because the list may move its entries while this target is being told.
    const Ref<ProximityInteractable> target = m_targets[i];
    if (!target) continue;
    // A player who is missing or switched off is near nothing, so targets still in range are told
    // that he left.
    const bool isThere = m_player && m_player->object().Active();
    const bool near = isThere && target->CanShowPrompt() && DistanceTo(*target) <= target->GetInteractDistance();
    if (near == target->IsInRange()) continue;
    if (near)
      target->OnEnterRange();
    else
      target->OnExitRange();
  }
}

void InteractProximityRegistry::Register(ProximityInteractable& target) { g_buttons->Register(target); }
void InteractProximityRegistry::Unregister(const ProximityInteractable& target) { g_buttons->Unregister(target); }
void InteractProximityRegistry::StartTracking(const Transform& player) { g_buttons->StartTracking(player); }
void InteractProximityRegistry::StopTracking() { *g_buttons = {}; }
bool InteractProximityRegistry::IsTracking() { return g_buttons->IsTracking(); }
float InteractProximityRegistry::DistanceTo(const ProximityInteractable& target) {
  return g_buttons->DistanceTo(target);
}

void Kestrin_InteractRegistry::Register(Kestrin_Interactable& target) { g_places->Register(target); }
void Kestrin_InteractRegistry::Unregister(const Kestrin_Interactable& target) { g_places->Unregister(target); }
void Kestrin_InteractRegistry::StartTracking(const Transform& player) { g_places->StartTracking(player); }
void Kestrin_InteractRegistry::StopTracking() { *g_places = {}; }
bool Kestrin_InteractRegistry::IsTracking() { return g_places->IsTracking(); }
float Kestrin_InteractRegistry::HorizontalDistanceTo(const Kestrin_Interactable& target) {
  return g_places->DistanceTo(target);
}
