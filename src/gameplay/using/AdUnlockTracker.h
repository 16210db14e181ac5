#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Object.h"

#include <string>
#include <vector>

// Something that offers an item for advertisements: a button in a list, a zone in the world. It follows the counter of
// its item, and raises `WatchAction` when an advertisement has been watched for it.
class AdUnlockListener {
 public:
  virtual ~AdUnlockListener() = default;

  std::string Key;  // for trackers that look items up by name
  Event<AdUnlockListener&> WatchAction, UnlockAction;
  Event<AdUnlockListener&> ReleaseAction;  // it leaves its counter

  virtual int Index() const = 0;  // of the item in its list, and of its counter
  virtual void UpdateProgress(int current, int required) = 0;
};

// The advertisements that were watched for one item.
struct AdUnlockCounter {
  int m_current = 0;
  int m_required = 1;
  std::vector<Ref<AdUnlockListener>> m_listeners = {};
};

// Counts the advertisements that unlock the items of a list, and tells all that offer one. Nothing of it is saved.
class AdUnlockTracker : public Component {
 public:
  Event<int> Unlocked;  // the item's index

  void AddCounter(const AdUnlockCounter& counter) { m_counters.push_back(counter); }
  const AdUnlockCounter& GetCounter(int index) const { return m_counters.at(static_cast<std::size_t>(index)); }
  const AdUnlockCounter& GetCounter(const AdUnlockListener& listener) const { return GetCounter(listener.Index()); }

  void AddListener(AdUnlockListener& listener, bool unlockAtOnce);  // with the first advertisement, or with the last
  void RemoveListener(AdUnlockListener& listener);
  // By one of those who offer it, or by none of them.
  void AddAdWatched(int index, AdUnlockListener* by = nullptr);
  void CompleteCounter(int index, AdUnlockListener* by = nullptr);  // at once, by whatever means
  void NotifyListeners(int index) const;
  void ResetAll();  // nobody listens, nothing was watched

  virtual bool CanUnlock(int /*index*/) { return true; }

 protected:
  // Once, before those who offer it are told.
  virtual void OnUnlocked(int index, AdUnlockListener* /*by*/) { Unlocked.Raise(index); }

 private:
  AdUnlockCounter& Counter(int index) { return m_counters.at(static_cast<std::size_t>(index)); }

  std::vector<AdUnlockCounter> m_counters;
};
