#include "games/boss_base/StreetGoal.h"

#include "characters/Character.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"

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
  m_marker = AddObject("Marker");
  MarkOnStreet(*m_marker, {.icon = "star", .colour = Colours::Green});
  m_marker->Get<TargetIndicator>().displayRange.min = kNear;
  m_marker->SetActive(false);
  Every(kLooksEvery, &StreetGoal::Choose);
}

void StreetGoal::Choose() {
  const auto goal = FindGoal();
  m_marker->SetActive(goal.has_value());
  if (goal) m_marker->transform().SetPosition(*goal + kUp * kAbove);
}

std::optional<Vec3> StreetGoal::FindGoal() const {
  const BrainrotCarrier& player = *BrainrotInteractUsers::Player();
  const Brainrot_BaseManager& home = *player.m_owningBase;
  if (!player.m_stackedCarrierGear->m_brainrots.empty()) return home.Position();
  if (home.m_activeSlots.empty() && player.m_currentHoldingBrainrots.empty())
    return m_game->m_bases.front()->Position();
  for (const auto& house : m_game->m_bases)
    if (!house->IsUnlocked() && house->m_moneyController->CanAfford(static_cast<double>(house->m_requiredMoney)))
      return house->m_purchasePlate->Position();
  return std::nullopt;
}
