/*
 * Keeps one count of watched advertisements per index, shared by the listeners registered under
 * it. AddListener ties a listener's two actions to the tracker. Watching then adds one or fills
 * the count at once, a full count leads to OnUnlocked, and the listeners of that index hear the
 * progress. Releasing unties both actions.
 */
#include "gameplay/AdUnlockTracker.h"

void AdUnlockTracker::AddListener(AdUnlockListener& listener, bool unlockAtOnce) {
  AdUnlockCounter& counter = Counter(listener.Index());
  counter.m_listeners.emplace_back(listener);
  listener.WatchAction.Add(*this, unlockAtOnce ? &AdUnlockTracker::UnlockNow : &AdUnlockTracker::AddAdWatched);
  listener.ReleaseAction.Add(*this, &AdUnlockTracker::RemoveListener);
  // A newcomer shows at once what others with its index have already reached.
  listener.UpdateProgress(counter.m_current, counter.m_required);
}

void AdUnlockTracker::RemoveListener(AdUnlockListener& listener) {
  std::erase(Counter(listener.Index()).m_listeners, &listener);
  listener.WatchAction.Remove(*this);
  listener.ReleaseAction.Remove(*this);
}

void AdUnlockTracker::UnlockNow(AdUnlockListener& listener) {
  AdUnlockCounter& counter = Counter(listener.Index());
  // A full count ends it here, so a repeated watch neither unlocks again nor notifies.
  if (counter.m_current >= counter.m_required) return;
  counter.m_current = counter.m_required;
  OnUnlocked(listener);
  NotifyListeners(listener.Index());
}

void AdUnlockTracker::AddAdWatched(AdUnlockListener& listener) {
  AdUnlockCounter& counter = Counter(listener.Index());
  if (counter.m_current <= counter.m_required) ++counter.m_current;
  if (counter.m_current >= counter.m_required) OnUnlocked(listener);
  NotifyListeners(listener.Index());
}

void AdUnlockTracker::CompleteCounter(int index) {
  AdUnlockCounter& counter = Counter(index);
  counter.m_current = counter.m_required;
  // Walks a copy, since a listener that is unlocked may release itself and so change m_listeners.
  // The Ref is tested again after OnUnlocked because the listener may be gone by then.
  for (const Ref<AdUnlockListener>& listener : std::vector(counter.m_listeners)) {
    if (listener) OnUnlocked(*listener);
    if (listener) listener->UpdateProgress(counter.m_required, counter.m_required);
  }
}

void AdUnlockTracker::NotifyListeners(int index) const {
  const AdUnlockCounter counter = GetCounter(index);  // one that is done may leave at once
  for (const Ref<AdUnlockListener>& listener : counter.m_listeners)
    if (listener) listener->UpdateProgress(counter.m_current, counter.m_required);
}

void AdUnlockTracker::ResetAll() {
  for (AdUnlockCounter& counter : m_counters) {
    // RemoveListener erases from the very list that is being cleared, hence the copy.
    for (const Ref<AdUnlockListener>& listener : std::vector(counter.m_listeners))
      if (listener) RemoveListener(*listener);
    // Only the requirement survives; everything else goes back to its default.
    counter = {.m_required = counter.m_required};
  }
}
