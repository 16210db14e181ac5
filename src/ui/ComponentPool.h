#pragma once

#include "engine/events/Event.h"
#include "engine/scenes/Scene.h"

#include <deque>

// What a PoolRegistry knows of its pools.
class IPrewarmPool {
 public:
  virtual ~IPrewarmPool() = default;
  virtual void PrewarmTracked(Object* parent) = 0;
  virtual void ReturnObject(Object& object) = 0;
};

// Copies of one template that are lent out and come back, so that nothing is made or destroyed while the game is
// played. They are handed out inactive: whoever gets one places it, then activates it. T is a component or Object.
//
// A copy comes back as it was returned: with its scale, its delayed calls and its tweens, which go on meanwhile. To end
// them all: pool.OnReturned.Add([](Coin& coin) { coin.object().StopAll(); });
template <class T>
class ComponentPool : public IPrewarmPool {
 public:
  Ref<T> m_template;
  int count = 0;  // made ahead
  Event<T&> OnSpawned, OnGet, OnReturned;

  ComponentPool() = default;
  explicit ComponentPool(T& original, int ahead = 0) : m_template(original), count(ahead) {}
  void Configure(T& original, int ahead) {
    m_template = original;
    count = ahead;
  }

  void Prewarm(Object* parent = nullptr) {
    for (int i = 0; i < count; ++i) Create(parent);
  }
  T& Create(Object* parent = nullptr) {
    T& item = CreateTracked(parent);
    OnSpawned.Raise(item);
    return item;
  }
  T& Get(Object* parent = nullptr) {
    if (!HasIdle()) Create(parent);
    T& item = Lend();
    OnGet.Raise(item);
    return item;
  }

  // Nothing for one that isn't lent out: returned twice, it would go to two users.
  void Return(T& item) {
    const auto lent = std::ranges::find(m_actives, Ref<T>(item));
    if (lent == m_actives.end()) return;
    m_actives.erase(lent);
    OnReturned.Raise(item);
    ObjectOf(item).SetActive(false);
    m_idle.push_back(item);
  }
  void ReturnAll() { ReturnAllExcept({}); }
  void ReturnAllExcept(const std::vector<Ref<T>>& keep) {  // the last first
    const std::vector<Ref<T>> actives = m_actives;
    for (std::size_t i = actives.size(); i-- > 0;)
      if (actives[i] && std::ranges::find(keep, actives[i]) == keep.end()) Return(*actives[i]);
  }

  T* FirstActive() const {
    const auto first = std::ranges::find_if(m_actives, [](const Ref<T>& item) { return bool(item); });
    return first == m_actives.end() ? nullptr : first->Get();
  }
  const std::vector<Ref<T>>& Actives() const { return m_actives; }
  const std::deque<Ref<T>>& Idle() const { return m_idle; }

  // --- For a registry: these tell nobody ---

  void PrewarmTracked(Object* parent) override {
    for (int i = 0; i < count; ++i) CreateTracked(parent);
  }
  T& GetTracked(Object* parent) {
    if (!HasIdle()) CreateTracked(parent);
    return Lend();
  }
  void ReturnObject(Object& object) override {
    if constexpr (std::is_same_v<T, Object>)
      Return(object);
    else if (T* item = object.Find<T>())
      Return(*item);
  }

 private:
  static Object& ObjectOf(T& item) {
    if constexpr (std::is_same_v<T, Object>)
      return item;
    else
      return item.object();
  }

  T& CreateTracked(Object* parent) {
    T& item = Copy(*m_template, CopyTo{.parent = parent, .inactive = true});
    if constexpr (std::is_same_v<T, Object>) item.transform().SetLocalScale(1);
    m_idle.push_back(item);
    return item;
  }
  bool HasIdle() {
    while (!m_idle.empty() && !m_idle.front()) m_idle.pop_front();  // some ended with their parent
    return !m_idle.empty();
  }
  T& Lend() {
    const Ref<T> item = m_idle.front();
    m_idle.pop_front();
    std::erase_if(m_actives, [](const Ref<T>& other) { return !other; });
    m_actives.push_back(item);
    return *item;
  }

  std::vector<Ref<T>> m_actives;
  std::deque<Ref<T>> m_idle;
};

// For templates without a component of their own. Its copies have a scale of 1.
using Pool = ComponentPool<Object>;
