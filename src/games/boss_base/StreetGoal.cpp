/*
 * Points the player to the next place worth running to, with two markers of which at most one is
 * shown. Wake makes both and hides them, then has Choose look again every half second. Choose asks
 * FindGoal for a place; when there is none, it shows the locked marker instead, over the plate of
 * the first house still locked, with its price.
 */
#include "games/boss_base/StreetGoal.h"

#include "characters/Character.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "ui/money/ShortNumber.h"

namespace {
constexpr float kAbove = 3;
constexpr float kBelow = 268;        // of the screen, for its buttons
constexpr float kNear = 14;          // metres: whoever sees the place itself wants to see who stands there
constexpr float kLooksEvery = 0.5f;  // seconds
}  // namespace

void MarkOnStreet(Object& thing, const GoalMarker& marker) {
  TargetIndicator& indicator = MarkGoal(thing, marker);
  indicator.freeAtBottom = kBelow;
  indicator.distCalTargetTag = kPlayerTag;
}

void StreetGoal::Wake() {
  const auto add = [](const char* name, const GoalMarker& look) -> Object& {
    Object& marker = AddObject(name);
    MarkOnStreet(marker, look);
    marker.Get<TargetIndicator>().displayRange.min = kNear;
    marker.SetActive(false);
    return marker;
  };
  m_marker = add("Marker", {.icon = "star", .colour = Colours::Green});
  m_locked = add("Next house", {.icon = "lock", .colour = Colours::Slate});
  // No pin, and nothing at the screen's edge: there's no use in running there yet.
  auto& locked = m_locked->Get<TargetIndicator>();
  locked.spritePart.enabled = false;
  locked.objectPart.offScreen.hide = true;
  // The braces build a fresh value, so whatever else MarkGoal set here falls back to its default;
  // the offset is carried over by hand.
  locked.label.onScreen = {.hideDistance = true, .offset = locked.label.onScreen.offset};
  locked.label.offScreen.hideDistance = true;
  Every(kLooksEvery, &StreetGoal::Choose);
}

void StreetGoal::Choose() {
  const auto goal = FindGoal();
  m_marker->SetActive(goal.has_value());
  if (goal) m_marker->transform().SetPosition(*goal + kUp * kAbove);
  const SFB_BossBase* next = goal ? nullptr : NextHouse();
  m_locked->SetActive(next);
  if (!next) return;
  m_locked->transform().SetPosition(next->m_purchasePlate->Position() + kUp * kAbove);
  m_locked->Get<TargetIndicator>().label.description =
      fmt::format("<icon=coin> {}", ShortNumber(static_cast<double>(next->m_requiredMoney)));
}

const SFB_BossBase* StreetGoal::NextHouse() const {
  // The first locked one in the order of the list, not the cheapest; null once all are unlocked.
  const auto next = std::ranges::find_if(m_game->m_bases, [](const auto& house) { return !house->IsUnlocked(); });
  return next == m_game->m_bases.end() ? nullptr : next->Get();
}

// The order of the checks is their rank: a load on his head sends him home even if he could buy a
// house by now. Once he owns a creature, 500 coins against a price of 800 give no place, and
// Choose shows the price.
std::optional<Vec3> StreetGoal::FindGoal() const {
  const BrainrotCarrier& player = *BrainrotInteractUsers::Player();
  const Brainrot_BaseManager& home = *player.m_owningBase;
  if (!player.m_stackedCarrierGear->m_brainrots.empty()) return home.Position();
  if (home.m_activeSlots.empty() && player.m_currentHoldingBrainrots.empty())
    return m_game->m_bases.front()->Position();
  const SFB_BossBase* next = NextHouse();
  if (next && next->m_moneyController->CanAfford(static_cast<double>(next->m_requiredMoney)))
    return next->m_purchasePlate->Position();
  return std::nullopt;
}
