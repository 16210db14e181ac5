/*
 * Works out one speed from a base and named shares and passes each change on to the settings it
 * drives. Every change ends in Write, which compares the new value with the last one written and
 * adds the difference to all settings. The components at the end hold such a speed for one
 * character and are made on first use.
 */
#include "characters/moving/SharedSpeed.h"

#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/moving/PlinthTrussClimbingState.h"

#include <algorithm>

void SharedSpeed::SetBase(float base) {
  Base() = base;
  Write();
}

void SharedSpeed::Add(NameId share, float metres) {
  Named(share).added = metres;
  Write();
}

void SharedSpeed::Multiply(NameId share, float factor) {
  Named(share).factor = factor;
  Write();
}

void SharedSpeed::Remove(NameId share) {
  if (std::erase_if(m_shares, [share](const Share& each) { return each.name == share; }) > 0) Write();
}

float SharedSpeed::Value() const {
  float sum = m_base.value_or(*m_settings.front()), factor = 1;
  for (const Share& share : m_shares) {
    sum += share.added;
    factor *= share.factor;
  }
  return std::max(sum * factor, 0.0f);
}

float& SharedSpeed::Base() {
  // The first change takes the setting as both base and written value, so only the difference gets
  // added: from 6, a share of 2 gives 8 and adds 2.
  if (!m_base) m_base = m_written = *m_settings.front();
  return *m_base;
}

SharedSpeed::Share& SharedSpeed::Named(NameId name) {
  // Fixes the base before the new share can count.
  Base();
  const auto found = std::ranges::find(m_shares, name, &Share::name);
  return found != m_shares.end() ? *found : m_shares.emplace_back(Share{name});
}

void SharedSpeed::Write() {
  const float value = Value(), more = value - std::exchange(m_written, value);
  for (float* setting : m_settings) *setting += more;
}

// --- Of a character ---

namespace {

struct WalkingShares : Component {
  WalkingShares() : speed(Settings()) {}
  // A copy needs pointers to its own states; those of the other would change the speed of the
  // original.
  WalkingShares(const WalkingShares& other) : Component(other), speed(other.speed, Settings()) {}

  std::vector<float*> Settings() const {
    auto& walking = Get<PlinthNormalMovementState>();
    return {&walking.MaxStableMoveSpeed, &walking.MaxAirMoveSpeed};
  }
  SharedSpeed speed;
};

struct ClimbingShares : Component {
  ClimbingShares() : speed(Settings()) {}
  ClimbingShares(const ClimbingShares& other) : Component(other), speed(other.speed, Settings()) {}

  std::vector<float*> Settings() const { return {&Get<PlinthTrussClimbingState>().m_climbSpeed}; }
  SharedSpeed speed;
};

}  // namespace

SharedSpeed& WalkingSpeed(Object& who) { return who.GetOrAdd<WalkingShares>().speed; }
SharedSpeed& ClimbingSpeed(Object& who) { return who.GetOrAdd<ClimbingShares>().speed; }
