#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <type_traits>
#include <utility>

class Component;
class Object;
class Transform;

// Names one living thing for good: a slot is used again, its generation never.
struct Handle {
  uint32_t slot = 0;
  uint32_t generation = 0;
  bool operator==(const Handle&) const = default;
};

namespace life {

struct Slot {
  void* base = nullptr;  // where the object or component begins
  uint32_t generation = 1;
  uint32_t copy = 0;  // the slot of its copy, while a tree is being copied
};

extern Slot* slots;
extern bool copying;

inline bool Alive(Handle handle) { return slots[handle.slot].generation == handle.generation; }
Handle HandleOf(const Component& component);
Handle HandleOf(const Object& object);
Handle HandleOf(const Transform& transform);
Handle HandleBehind(const Component* component);  // none for none

}  // namespace life

// How anything keeps hold of an object, a component, a transform, or an interface that a component offers.
// It reads as none as soon as its target is destroyed. When a tree is copied, references inside the tree
// point into the copy, wherever they are kept: in a field, a vector, a lambda's capture.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T& target) : m_handle(HandleFor(target)), m_target(&target) {}
  Ref(T* target) {
    if (target) *this = Ref(*target);
  }
  template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
  Ref(const Ref<U>& other) : m_handle(other.handle()), m_target(other.Get()) {
    if (!m_target) m_handle = {};
  }

  Ref(const Ref& other) : m_handle(other.m_handle), m_target(other.m_target) {
    if (life::copying) [[unlikely]] FollowCopy();
  }
  Ref& operator=(const Ref& other) = default;

  T* Get() const { return life::Alive(m_handle) ? m_target : nullptr; }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  explicit operator bool() const { return life::Alive(m_handle); }
  Handle handle() const { return m_handle; }

  // Two references are equal when they lead to the same thing, or both to none.
  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

 private:
  static Handle HandleFor(T& target) {
    if constexpr (requires { life::HandleOf(target); })
      return life::HandleOf(target);
    else
      return life::HandleBehind(dynamic_cast<const Component*>(&target));
  }

  void FollowCopy() {
    if (!life::Alive(m_handle)) return;
    const life::Slot& from = life::slots[m_handle.slot];
    if (!from.copy) return;
    const life::Slot& to = life::slots[from.copy];
    const auto offset = reinterpret_cast<const volatile char*>(m_target) - static_cast<const volatile char*>(from.base);
    m_target = reinterpret_cast<T*>(static_cast<char*>(to.base) + offset);
    m_handle = {from.copy, to.generation};
  }

  Handle m_handle;
  T* m_target = nullptr;
};

template <class T>
Ref(T&) -> Ref<T>;
