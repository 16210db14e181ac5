/*
 * Keeps one count of watched advertisements for each index, shared by the listeners of that index.
 * A listener's WatchAction adds one or fills the count at once, as chosen when it was added; then
 * its progress goes to all of them. A full counter ignores further advertisements, so it unlocks
 * once until it is reset.
 */
#include "gameplay/using/AdUnlockTracker.h"

void AdUnlockTracker::AddListener(AdUnlockListener& listener, bool unlockAtOnce) {
  AdUnlockCounter& counter = Counter(listener.Index());
  counter.m_listeners.emplace_back(listener);
  listener.WatchAction.Add(*this, [this, unlockAtOnce](AdUnlockListener& watched) {
    unlockAtOnce ? CompleteCounter(watched.Index(), &watched) : AddAdWatched(watched.Index(), &watched);
  });
  listener.ReleaseAction.Add(*this, &AdUnlockTracker::RemoveListener);
  // Somebody who joins at 2 of 3 shows that at once, not only after the next advertisement.
  listener.UpdateProgress(counter.m_current, counter.m_required);
}

void AdUnlockTracker::RemoveListener(AdUnlockListener& listener) {
  std::erase(Counter(listener.Index()).m_listeners, &listener);
  listener.WatchAction.Remove(*this);
  listener.ReleaseAction.Remove(*this);
}

void AdUnlockTracker::AddAdWatched(int index, AdUnlockListener* by) {
  AdUnlockCounter& counter = Counter(index);
  if (counter.m_current >= counter.m_required) return;
  // With 3 required, the third call goes from 2 to 3 and unlocks; a fourth has already returned
  // above.
  if (++counter.m_current == counter.m_required) OnUnlocked(index, by);
  NotifyListeners(index);
}

void AdUnlockTracker::CompleteCounter(int index, AdUnlockListener* by) {
  AdUnlockCounter& counter = Counter(index);
  if (counter.m_current >= counter.m_required) return;
  counter.m_current = counter.m_required;
  OnUnlocked(index, by);
  NotifyListeners(index);
}

void AdUnlockTracker::NotifyListeners(int index) const {
  const AdUnlockCounter counter = GetCounter(index);  // one that is done may leave at once
  for (const Ref<AdUnlockListener>& listener : counter.m_listeners)
    if (listener) listener->UpdateProgress(counter.m_current, counter.m_required);
}

void AdUnlockTracker::ResetAll() {
  for (AdUnlockCounter& counter : m_counters) {
    // Goes over a copy, because RemoveListener erases from the list itself.
    for (const Ref<AdUnlockListener>& listener : std::vector(counter.m_listeners))
      if (listener) RemoveListener(*listener);
    // Only the required number survives, so listeners have to be added again after a reset.
    counter = {.m_required = counter.m_required};
  }
}
