#pragma once

#include "engine/objects/Ref.h"

#include <coroutine>
#include <cstdint>
#include <functional>
#include <memory>

class Component;
class RoutineHandle;

namespace routines {
struct Run;  // one running routine
void Release(Run* run);
}  // namespace routines

// Something that a component does over time, written as one operation:
//
//   Routine Crumble() {
//     co_await Seconds(0.5f);
//     co_await Tween(transform()).MoveBy({0, -6, 0}).For(0.6f);
//   }
//
// Component::Start runs it; awaiting another routine runs that one first.
//
// A lambda inside a co_await expression must capture nothing that frees memory (a text, a vector, a function): g++ 12
// would free it twice. Put it in a variable of the routine, and capture a reference to that.
class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Body = std::coroutine_handle<promise_type>;

  Routine() = default;
  explicit Routine(Body body) : m_body(body) {}
  Routine(Routine&& other) noexcept : m_body(std::exchange(other.m_body, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(m_body, other.m_body);
    return *this;
  }
  ~Routine() {
    if (m_body) m_body.destroy();
  }
  Body Take() { return std::exchange(m_body, nullptr); }

 private:
  Body m_body;
};

// Keeps hold of a running routine. A copy of a template starts with an empty one.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(uint64_t id) : m_id(id) {}
  RoutineHandle(const RoutineHandle& other) : m_id(life::copying ? 0 : other.m_id) {}
  RoutineHandle& operator=(const RoutineHandle&) = default;

  bool Running() const;
  void Stop();  // also from inside the routine, which then runs on to its next wait
  uint64_t Id() const { return m_id; }

 private:
  uint64_t m_id = 0;
};

// The routines of one component.
class RoutineOwner {
 public:
  RoutineOwner() = default;
  RoutineOwner(const RoutineOwner&) {}
  RoutineOwner& operator=(const RoutineOwner&) { return *this; }
  ~RoutineOwner() { StopAll(); }

  RoutineHandle Start(Routine routine);
  void StopAll();
  bool Any() const { return m_first != nullptr; }

 private:
  friend struct routines::Run;
  friend void routines::Release(routines::Run*);
  routines::Run* m_first = nullptr;
};

// --- What a routine can wait for, besides tweens, handles and other routines ---

struct Seconds {  // of game time; the shortest wait is one frame
  explicit Seconds(float count) : seconds(count) {}
  float seconds;
};
struct RealSeconds {
  explicit RealSeconds(float count) : seconds(count) {}
  float seconds;
};
struct Frames {
  explicit Frames(int number) : count(number) {}
  int count;
};
inline Frames NextFrame() { return Frames(1); }
struct Until {  // asked once a frame
  template <class Test>
  explicit Until(Test test) : condition(std::move(test)) {
    static_assert(std::is_trivially_destructible_v<Test> || std::is_same_v<Test, std::function<bool()>>,
                  "capture only references and numbers: see Routine");
  }
  std::function<bool()> condition;
};

#include "engine/time/Routine.inl"
