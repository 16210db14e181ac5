/*
 * Turns the After and Every of a component into scheduled runs that carry the bound call and the
 * bytes of its member function. CancelCalls makes the same bytes again and passes them on with the
 * component's handle.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/time/TweenRun.h"

#include <optional>

// The calls that a component puts off (Component::After and Component::Every).

namespace delays {

// A member function pointer can't be cast to a number, so its bytes are copied. For other
// callables the array stays zero.
template <class Call>
tweens::Operation OperationOf(const Call& call) {
  tweens::Operation operation{};
  if constexpr (std::is_member_function_pointer_v<Call>) std::memcpy(operation.data(), &call, sizeof call);
  return operation;
}

// Captures a bare pointer, so the call may only be made while the component exists.
template <class Owner, class Result>
std::function<void()> Bound(Component& component, Result (Owner::*operation)()) {
  return [owner = static_cast<Owner*>(&component), operation] { (owner->*operation)(); };
}
inline std::function<void()> Bound(Component&, std::function<void()> call) { return call; }

// Without a period: once.
TweenHandle Schedule(Component& owner, float first, std::optional<float> period, std::function<void()> call,
                     const tweens::Operation& operation);

}  // namespace delays

template <class Call>
TweenHandle Component::After(float seconds, Call call) {
  return delays::Schedule(*this, seconds, std::nullopt, delays::Bound(*this, call), delays::OperationOf(call));
}

// With a negative `first` the first call comes after one full period.
template <class Call>
TweenHandle Component::Every(float seconds, Call call, float first) {
  return delays::Schedule(*this, first < 0 ? seconds : first, seconds, delays::Bound(*this, call),
                          delays::OperationOf(call));
}

template <class Call>
void Component::CancelCalls(Call operation) {
  const auto wanted = delays::OperationOf(operation);
  tweens::CancelCalls(m_handle, &wanted);
}

inline void Component::CancelCalls() { tweens::CancelCalls(m_handle, nullptr); }
