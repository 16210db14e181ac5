#pragma once

#include "engine/objects/Ref.h"
#include "engine/time/Curve.h"
#include "engine/time/Ease.h"

#include <array>
#include <cstring>
#include <functional>
#include <memory>

// The machinery behind Tween.h and Sequence.h.

inline constexpr int kEndless = -1;
enum class Cycle : uint8_t { Restart, ThereAndBack, Onward };  // Onward: each begins where the last one has ended

namespace tweens {

struct Run;

// How one kind of value is moved. One record a kind, without any state.
struct Property {
  void (*begin)(Run&);               // takes the start value, unless one is given; settles a duration by speed
  void (*write)(Run&, float along);  // 0 is the start, 1 the end; eases go beyond both
};

// One part of a sequence.
struct Part {
  enum class Start : uint8_t { AfterAll, WithLast, AtTime };
  Run* run;
  Start start;
  double at;  // in the sequence's own time
};

// The operation that a delayed call stands for, to find it again; zero when it is none of its owner's.
using Operation = std::array<std::byte, 2 * sizeof(void*)>;

// What only some tweens have.
struct Extras {
  std::function<void(const void*)> onValue;
  std::function<void()> onStep, onDone;
  Curve curve;
  std::vector<Part> parts;
  Operation operation{};
};

// One running tween, sequence or delayed call.
struct Run {
  const Property* property = nullptr;  // none: nothing but time passes
  void* target = nullptr;
  Handle life;    // ends with the target,
  Handle owner;   // and with whoever's code it runs
  Handle object;  // by which it is found
  std::array<float, 4> from{}, to{};
  double elapsed = 0;     // since its start, delays included
  double duration = 0;    // of one cycle, without delays
  double doneCycles = 0;  // how long those took that are done, where each may take another time
  float startDelay = 0;
  float cycleDelay = 0;
  float endDelay = 0;
  float speed = 0;  // instead of a duration
  int cycles = 1;
  int cycle = 0;  // the present one
  Cycle mode = Cycle::Restart;
  Ease ease = Ease::OutQuad;
  bool fromGiven = false;
  bool relative = false;
  bool settles = false;  // goes to its end when it is stopped
  bool realTime = false;
  bool inSteps = false;
  bool isCall = false;  // delayed: nothing is moved
  bool isPart = false;  // of a sequence
  bool begun = false;
  bool paused = false;
  bool active = false;
  bool executing = false;
  uint32_t index = 0;
  uint32_t generation = 1;
  std::size_t place = 0;  // in the list of those that run
  std::unique_ptr<Extras> extras;

  uint64_t Id() const { return uint64_t{generation} << 32 | index; }
  Extras& Extra() {
    if (!extras) extras = std::make_unique<Extras>();
    return *extras;
  }
};

Run& Make();
void Start(Run& run);
void AddPart(Run& sequence, Run& part, Part::Start start, double at);
void CancelCalls(Handle owner, const Operation* operation);  // none: all
void StopAllBelow(const Object& top);                        // tweens, sequences and calls

// --- Values: a number, a vector, a rotation, a colour; up to four floats in size ---

template <class V>
V Load(const std::array<float, 4>& from) {
  static_assert(std::is_trivially_copyable_v<V> && sizeof(V) <= sizeof from);
  V value;
  std::memcpy(static_cast<void*>(&value), from.data(), sizeof value);
  return value;
}
template <class V>
void Store(std::array<float, 4>& to, const V& value) {
  static_assert(std::is_trivially_copyable_v<V> && sizeof(V) <= sizeof to);
  std::memcpy(to.data(), &value, sizeof value);
}

template <class V>
V Mixed(const V& from, const V& to, float share) {
  if (share == 1) return to;  // exactly
  if constexpr (std::is_integral_v<V>)
    return static_cast<V>(
        std::llrint(static_cast<double>(from) + (static_cast<double>(to) - static_cast<double>(from)) * share));
  else
    return from + (to - from) * share;
}
inline Quat Mixed(Quat from, Quat to, float share) {
  return share == 1 ? to : glm::normalize(glm::slerp(from, to, share));
}
template <class V>
V Added(const V& value, const V& offset) {
  return value + offset;
}
inline Quat Added(Quat value, Quat turn) { return value * turn; }

template <class V>
float Gap(const V& from, const V& to) {
  if constexpr (std::is_arithmetic_v<V>)
    return std::abs(static_cast<float>(to - from));
  else
    return glm::length(to - from);
}
inline float Gap(Quat from, Quat to) { return Angle(from, to); }

template <class Target, class V, auto Get, auto Set>
struct PropertyOf {
  static V End(const Run& run, const V& from) {
    const V to = Load<V>(run.to);
    return run.relative ? Added(from, to) : to;
  }
  static void Begin(Run& run) {
    if (!run.fromGiven) Store<V>(run.from, std::invoke(Get, *static_cast<Target*>(run.target)));
    const V from = Load<V>(run.from);
    if (run.speed > 0) run.duration = Gap(from, End(run, from)) / run.speed;
  }
  static void Write(Run& run, float along) {
    const V from = Load<V>(run.from);
    std::invoke(Set, *static_cast<Target*>(run.target), Mixed(from, End(run, from), along));
  }
  static constexpr Property kRecord{Begin, Write};
};

// The same for a value that is handed to a call.
template <class V>
struct ValueCall {
  static void Begin(Run& run) {
    if (run.speed > 0) run.duration = Gap(Load<V>(run.from), Load<V>(run.to)) / run.speed;
  }
  static void Write(Run& run, float along) {
    const V value = Mixed(Load<V>(run.from), Load<V>(run.to), along);
    run.extras->onValue(&value);
  }
  static constexpr Property kRecord{Begin, Write};
};

template <class Result, class V>
std::decay_t<V> ArgumentOfFunction(const std::function<Result(V)>&);
template <class Call>
using ArgumentOf = decltype(ArgumentOfFunction(std::function(std::declval<Call>())));

}  // namespace tweens
