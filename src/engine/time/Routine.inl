#pragma once

// The machinery behind Routine.h.

namespace routines {

// One wait of a routine. It lives in the routine's own memory while that sleeps.
struct Wait {
  double due = 0;  // by the clock that `real` names
  bool real = false;
  int frames = 1;
  std::function<bool()> condition;

  bool IsOver();
  bool await_ready() const { return false; }
  void await_suspend(Routine::Body body);
  void await_resume() const {}
};

struct Nested {
  Routine routine;
  bool await_ready() const { return false; }
  void await_suspend(Routine::Body outer);
  void await_resume() const {}
};

struct End {
  bool await_ready() const noexcept { return false; }
  void await_suspend(Routine::Body body) const noexcept;
  void await_resume() const noexcept {}
};

void ReportException();

}  // namespace routines

struct Routine::promise_type {
  routines::Run* run = nullptr;
  Body outer;  // the routine that awaits this one

  Routine get_return_object() { return Routine(Body::from_promise(*this)); }
  std::suspend_always initial_suspend() const { return {}; }
  routines::End final_suspend() const noexcept { return {}; }
  void return_void() const {}
  void unhandled_exception() const { routines::ReportException(); }

  routines::Wait await_transform(Seconds wait) const;
  routines::Wait await_transform(RealSeconds wait) const;
  routines::Wait await_transform(Frames wait) const;
  routines::Wait await_transform(Until wait) const;
  routines::Wait await_transform(RoutineHandle other) const;
  routines::Nested await_transform(Routine inner) const { return {std::move(inner)}; }
};
