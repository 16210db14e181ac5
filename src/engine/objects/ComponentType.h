#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <type_traits>
#include <typeinfo>

class Collider;
class Component;

namespace life {

enum Hook : uint32_t {
  // Run again and again from a list of those who want them.
  kFrame,
  kLateFrame,
  kPhysicsStep,
  kApplicationPaused,
  kApplicationFocused,
  kApplicationQuits,
  kListedHooks,
  // Called when something happens to the object.
  kTriggerEntered = kListedHooks,
  kTriggerStays,
  kTriggerLeft,
  kContactBegan,
  kContactStays,
  kContactEnded,
  kTouchesChanged,
  kBecameVisible,
  kBecameInvisible,
};

std::string ReadableName(const std::type_info& type);

// Tells which hooks a class overrides: the address of a member function has the type of the class that declares
// it. Derives from the class to see its protected hooks; a private or overloaded one counts as overridden.
template <class T>
struct HooksOf : T {
  static constexpr uint32_t Mask() {
    uint32_t mask = 0;
    const auto add = [&mask](Hook hook, bool overridden) { mask |= overridden ? 1u << hook : 0; };
#define HOOK(name, ...) add(k##name, !requires { requires std::is_same_v<decltype(&HooksOf::name), void (Component::*)(__VA_ARGS__)>; })
    HOOK(Frame);
    HOOK(LateFrame);
    HOOK(PhysicsStep);
    HOOK(ApplicationPaused, bool);
    HOOK(ApplicationFocused, bool);
    HOOK(ApplicationQuits);
    HOOK(TriggerEntered, Collider&);
    HOOK(TriggerStays, Collider&);
    HOOK(TriggerLeft, Collider&);
    HOOK(ContactBegan, Collider&);
    HOOK(ContactStays, Collider&);
    HOOK(ContactEnded, Collider&);
    HOOK(TouchesChanged);
    HOOK(BecameVisible);
    HOOK(BecameInvisible);
#undef HOOK
    return mask;
  }
};

}  // namespace life

// What the engine knows of a component's class. One record a class, so that its address is the class's identity.
struct ComponentType {
  std::string name;
  std::size_t size;
  std::size_t alignment;
  int priority;
  uint32_t hooks;
  Component* (*copy)(void* at, const Component& from);  // none: can't be copied

  bool Overrides(life::Hook hook) const { return hooks >> hook & 1; }

  template <class T>
  static const ComponentType& Of() {
    static_assert(!std::is_final_v<T>, "the engine derives from a component's class to see its hooks");
    static const ComponentType type{
        life::ReadableName(typeid(T)), sizeof(T), alignof(T), T::kPriority, life::HooksOf<T>::Mask(), Copier<T>()};
    return type;
  }

 private:
  template <class T>
  static auto Copier() -> Component* (*)(void*, const Component&) {
    if constexpr (std::is_copy_constructible_v<T>)
      return [](void* at, const Component& from) -> Component* { return new (at) T(static_cast<const T&>(from)); };
    else
      return nullptr;
  }
};
