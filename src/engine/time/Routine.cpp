/*
 * Runs coroutines that sleep between frames. Start takes a run from the pool and executes its
 * first part at once; afterwards Advance asks each sleeping wait once a frame and lets Continue
 * resume those that are over. Nested routines share the run of their outer one, and `innermost`
 * tells which body to resume. Release ends a run and Free puts it back into the pool.
 */
#include "engine/time/Routine.h"

#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

#include <deque>
#include <vector>

namespace routines {

struct Run {
  uint32_t index;
  uint32_t generation = 1;
  std::size_t place = 0;  // in the list of those that run
  Routine routine{};
  Routine::Body innermost{};  // what runs or sleeps now
  Wait* wait = nullptr;
  int sleepsSince = 0;
  bool active = false;
  bool executing = false;
  bool innerEnded = false;
  RoutineOwner* owner = nullptr;
  Run* next = nullptr;
  Run* previous = nullptr;

  // The generation fills the upper half: index 3 in generation 2 gives 8589934595. FindRun takes
  // it apart again.
  uint64_t Id() const { return uint64_t{generation} << 32 | index; }
};

namespace {

std::deque<Run> g_runs;  // never shrinks: a run keeps its place
std::vector<Run*> g_free;
std::vector<Run*> g_running;  // in the order of starting; none where one has ended

Run* FindRun(uint64_t id) {
  const auto index = static_cast<uint32_t>(id);
  if (id == 0 || index >= g_runs.size()) return nullptr;
  Run& run = g_runs[index];
  return run.active && run.generation == id >> 32 ? &run : nullptr;
}

Run& Take() {
  if (g_free.empty()) {
    g_runs.push_back({.index = static_cast<uint32_t>(g_runs.size())});
    return g_runs.back();
  }
  Run& run = *g_free.back();
  g_free.pop_back();
  return run;
}

void Free(Run& run) {
  run.routine = {};
  run.innermost = nullptr;
  run.wait = nullptr;
  g_free.push_back(&run);
}

void Continue(Run& run) {
  run.executing = true;
  run.wait = nullptr;
  do {
    // Nested and End only switch `innermost` and set this flag. The loop then resumes the other
    // body, so nesting doesn't deepen the stack.
    run.innerEnded = false;
    run.innermost.resume();
  } while (run.innerEnded && run.active);
  // Cleared before Release, which otherwise wouldn't free the run. A body that came back without a
  // wait has reached its end.
  run.executing = false;
  if (!run.active)
    Free(run);  // stopped from inside
  else if (!run.wait)
    Release(&run);
}

void ContinueIfOver(Run& run) {
  bool over = false;
  run.executing = true;  // a condition may stop its own routine, too
  try {
    over = run.wait->IsOver();
  } catch (...) {
    ReportException();
    // The run still counts as executing, so Release leaves the freeing to the lines below and it
    // happens once.
    if (run.active) Release(&run);
  }
  run.executing = false;
  if (!run.active)
    Free(run);
  else if (over)
    Continue(run);
}

void Advance() {
  const std::size_t count = g_running.size();  // what starts meanwhile has had its first part
  for (std::size_t i = 0; i < count; ++i) {
    Run* run = g_running[i];
    // A wait that began in this frame is first asked in the next one.
    if (run && run->sleepsSince < Time::FrameCount()) ContinueIfOver(*run);
  }
  // Ended runs leave a gap during the loop so that the indices hold. Once the gaps are closed the
  // places must be renumbered, because Release clears its entry by them.
  std::erase(g_running, nullptr);
  for (std::size_t i = 0; i < g_running.size(); ++i) g_running[i]->place = i;
}

const bool g_joined = (Loop::Join(Turn::Routines, Advance), true);

}  // namespace

// Ends a run. Its memory goes now, or when it reaches its next wait if it is the one that runs.
void Release(Run* run) {
  run->active = false;
  // Makes every handle to this run stale at once, even if its memory is freed later.
  ++run->generation;
  (run->previous ? run->previous->next : run->owner->m_first) = run->next;
  if (run->next) run->next->previous = run->previous;
  run->next = run->previous = nullptr;
  g_running[run->place] = nullptr;
  if (!run->executing) Free(*run);
}

bool Wait::IsOver() {
  if (condition) return condition();
  // Of three frames, the first two asks count down and the third goes on to the time check.
  if (frames > 1) return --frames, false;
  return (real ? Time::RealNow() : Time::Now()) >= due;
}

void Wait::await_suspend(Routine::Body body) {
  Run& run = *body.promise().run;
  // The wait lives in the sleeping coroutine's frame, so the pointer holds until the body goes on;
  // Continue clears it before that.
  run.wait = this;
  run.sleepsSince = Time::FrameCount();
}

void Nested::await_suspend(Routine::Body outer) {
  Run& run = *outer.promise().run;
  run.innermost = routine.Take();
  routine = Routine(run.innermost);
  run.innermost.promise().run = &run;
  run.innermost.promise().outer = outer;
  run.innerEnded = true;  // go on at once, with the inner one
}

void End::await_suspend(Routine::Body body) const noexcept {
  Run& run = *body.promise().run;
  // The outermost body has nothing to return to. It leaves no wait behind, and so Continue
  // releases the run.
  if (!body.promise().outer) return;
  run.innermost = body.promise().outer;
  run.innerEnded = true;
}

// Call it only from a catch block, as it throws the current exception again to learn its type.
void ReportException() {
  try {
    throw;
  } catch (const std::exception& error) {
    Log::Error("a routine ended early: {}", error.what());
  }
}

}  // namespace routines

using routines::Wait;

namespace {
// A wait of n frames ends a little early rather than a frame late.
constexpr double kTolerance = 1e-6;
}  // namespace

Wait Routine::promise_type::await_transform(Seconds wait) const {
  return {.due = Time::Now() + wait.seconds - kTolerance};
}
Wait Routine::promise_type::await_transform(RealSeconds wait) const {
  return {.due = Time::RealNow() + wait.seconds - kTolerance, .real = true};
}
Wait Routine::promise_type::await_transform(Frames wait) const { return {.frames = wait.count}; }
Wait Routine::promise_type::await_transform(Until wait) const { return {.condition = std::move(wait.condition)}; }
Wait Routine::promise_type::await_transform(RoutineHandle other) const {
  return {.condition = [other] { return !other.Running(); }};
}

bool RoutineHandle::Running() const { return routines::FindRun(m_id) != nullptr; }

void RoutineHandle::Stop() {
  if (routines::Run* run = routines::FindRun(m_id)) routines::Release(run);
}

RoutineHandle RoutineOwner::Start(Routine routine) {
  routines::Run& run = routines::Take();
  run.routine = std::move(routine);
  run.innermost = run.routine.Take();
  run.routine = Routine(run.innermost);
  run.innermost.promise().run = &run;
  run.active = true;
  run.owner = this;
  run.next = m_first;
  if (m_first) m_first->previous = &run;
  m_first = &run;
  run.place = routines::g_running.size();
  routines::g_running.push_back(&run);
  // Made before the first part runs, since that may end the run and free it for another routine,
  // which would change its id.
  const RoutineHandle handle(run.Id());
  routines::Continue(run);
  return handle;
}

// Release unlinks the first run each time, so the loop comes to an end. A run that stops itself
// this way is freed after it returns to Continue.
void RoutineOwner::StopAll() {
  while (m_first) routines::Release(m_first);
}
