/*
 * Fills the slots with offers, and does so again after a random time. The cursor keeps its place
 * between rounds, so each round goes on in the list where the one before ended.
 */
#include "games/base_stealing/weapons/WeaponDisplayRack.h"

#include "core/Utils_UIController.h"
#include "engine/maths/Random.h"

Routine WeaponDisplayRack::DisplayRoutine() {
  while (true) {
    Refresh();
    co_await Seconds(static_cast<float>(Random::Below(120, 180)));
  }
}

void WeaponDisplayRack::Refresh() {
  for (const auto& zone : m_onDisplays) zone->object().SetActive(false);
  m_onDisplays.clear();
  if (m_slots.empty() || !Utils_UIController::on_off_reward_button()) return;
  // Starts at a random slot and goes round: of four, starting at 2, it fills 2, 3, 0 and 1.
  std::size_t slot = static_cast<std::size_t>(Random::Below(0, static_cast<int>(m_slots.size())));
  bool slapShown = false;
  while (m_onDisplays.size() < m_slots.size()) {
    const Ref<WeaponAdZone> zone = NextOffer(slapShown);
    // NextOffer goes round the list, so an offer that is already on display means that all the
    // suitable ones are.
    if (!zone || std::ranges::find(m_onDisplays, zone) != m_onDisplays.end()) return;  // there are no more
    zone->transform().SetPosition(m_slots[slot]);
    zone->object().SetActive(true);
    m_onDisplays.push_back(zone);
    slapShown |= IsSlapper(zone);
    slot = (slot + 1) % m_slots.size();
  }
}

// Goes on in the list from the one before. What has been bought leaves it for good.
Ref<WeaponAdZone> WeaponDisplayRack::NextOffer(bool slapShown) {
  std::erase_if(m_others, [](const auto& zone) { return !zone || zone->IsBought(); });
  // One round at most, which ends with none if only slappers are left and one is shown. An empty
  // list skips the loop, and so the division by its size.
  for (std::size_t tries = 0; tries < m_others.size(); ++tries) {
    // The remainder also brings the cursor back into a list that has become shorter.
    cursor = (cursor + 1) % m_others.size();
    if (!slapShown || !IsSlapper(m_others[cursor])) return m_others[cursor];
  }
  return nullptr;
}
