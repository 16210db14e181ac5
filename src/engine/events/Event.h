#pragma once

#include "engine/objects/Lifecycle.h"
#include "engine/objects/Ref.h"

#include <algorithm>
#include <concepts>
#include <functional>
#include <memory>
#include <vector>

// Something that others can listen to:
//
//   Event<int> OnLevelChanged;
//   shop.OnLevelChanged.Add(*this, &LevelView::Refresh);
//
// Listeners are called in the order they were added. While the event is raised they may add, remove, raise it
// again or destroy its owner; those who were listening at the start are called. A listener that belongs to a
// component is dropped with it.
//
// A listener that is added in TurnedOn is added again at the next activation: Remove it in TurnedOff, or add it in
// Wake.
//
// A copy of the event keeps the listeners that were wired while its scene was built, not those that joined later.
template <class... Args>
class Event {
 public:
  using Listener = std::function<void(Args...)>;
  using Token = uint32_t;

  Event() = default;
  Event(const Event& other) {
    if (!other.m_listeners) return;
    for (const Entry& entry : *other.m_listeners)
      if (entry.wired) Push(entry);
  }
  Event& operator=(const Event& other) {
    Event copy(other);
    std::swap(m_listeners, copy.m_listeners);
    return *this;
  }

  Token Add(Listener listener) { return Push({std::move(listener), nullptr, false, Lifecycle::IsBuilding(), 0}); }
  Token Add(const Component& owner, Listener listener) {
    return Push({std::move(listener), owner, true, Lifecycle::IsBuilding(), 0});
  }
  template <std::derived_from<Component> Owner, class Operation>
  requires std::is_member_function_pointer_v<Operation> Token Add(Owner& owner, Operation operation) {
    return Add(owner,
               [owner = Ref<Owner>(owner), operation](Args... args) { std::invoke(operation, *owner, args...); });
  }
  void Remove(const Component& owner) {
    if (m_listeners) std::erase_if(Writable(), [&owner](const Entry& entry) { return entry.owner == &owner; });
  }
  void Remove(Token token) {
    if (m_listeners) std::erase_if(Writable(), [token](const Entry& entry) { return entry.token == token; });
  }
  void Clear() { m_listeners.reset(); }
  void DropScene() {  // all but what was kept across scenes
    const auto goes = [](const Entry& entry) { return !entry.owner || !Lifecycle::IsLasting(*entry.owner); };
    if (m_listeners) std::erase_if(Writable(), goes);
  }
  // The one listener from now on.
  void Set(Listener listener) {
    Clear();
    Add(std::move(listener));
  }
  bool HasListeners() const { return m_listeners && !std::ranges::all_of(*m_listeners, &Entry::IsDead); }

  void Raise(Args... args) {
    if (!m_listeners) return;
    if (std::ranges::any_of(*m_listeners, &Entry::IsDead)) std::erase_if(Writable(), std::mem_fn(&Entry::IsDead));
    const std::shared_ptr<const List> snapshot = m_listeners;  // a listener may end the event itself
    for (const Entry& entry : *snapshot)
      if (!entry.IsDead()) entry.listener(args...);
  }

 private:
  struct Entry {
    Listener listener;
    Ref<const Component> owner;
    bool owned;
    bool wired;
    Token token;
    bool IsDead() const { return owned && !owner; }
  };
  using List = std::vector<Entry>;

  Token Push(Entry entry) {
    entry.token = ++m_lastToken;
    Writable().push_back(std::move(entry));
    return m_lastToken;
  }

  List& Writable() {
    if (!m_listeners)
      m_listeners = std::make_shared<List>();
    else if (m_listeners.use_count() > 1)  // being raised
      m_listeners = std::make_shared<List>(*m_listeners);
    return *m_listeners;
  }

  std::shared_ptr<List> m_listeners;
  Token m_lastToken = 0;
};
