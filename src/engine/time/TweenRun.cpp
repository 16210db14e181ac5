#include "engine/time/TweenRun.h"

#include "engine/objects/Object.h"
#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"

namespace tweens {

namespace {

constexpr std::size_t kBlock = 256;
constexpr double kNotReached = -1;
// The frames of a second add up to a little less or more: better a trifle early than a frame late.
constexpr double kTolerance = 1e-5;

std::vector<std::unique_ptr<Run[]>> g_blocks;  // a run never moves
std::vector<Run*> g_free;

// In the order of starting; none where one has ended.
struct List {
  std::vector<Run*> runs;
  bool holes = false;
} g_lists[2];         // those that move with the frames, and with the physics steps
int g_lastFrame = 0;  // of which the tweens had their turn

List& ListOf(const Run& run) { return g_lists[run.inSteps]; }
bool IsAlive(const Run& run) { return life::Alive(run.life) && life::Alive(run.owner); }
bool IsSequence(const Run& run) { return run.extras && !run.extras->parts.empty(); }

Run* Find(uint64_t id) {
  const auto index = static_cast<uint32_t>(id);
  if (id == 0 || index >= g_blocks.size() * kBlock) return nullptr;
  Run& run = g_blocks[index / kBlock][index % kBlock];
  return run.active && run.generation == id >> 32 ? &run : nullptr;
}

void Free(Run& run) {
  if (run.extras)
    for (const Part& part : run.extras->parts) Free(*part.run);
  const uint32_t index = run.index, generation = run.generation + 1;
  run = Run{.index = index, .generation = generation};
  g_free.push_back(&run);
}

// What swings around its place must not be left beside it.
void Settle(Run& run) {
  if (run.settles && run.begun && IsAlive(run)) run.property->write(run, 1);
}

void Deactivate(Run& run) {
  Settle(run);
  run.active = false;
  if (run.extras)
    for (const Part& part : run.extras->parts) Deactivate(*part.run);
}

// Ends a run. Its memory goes now, or when it returns from what it is doing.
void Release(Run& run) {
  if (!run.active) return;
  Deactivate(run);
  ListOf(run).runs[run.place] = nullptr;
  ListOf(run).holes = true;
  if (!run.executing) Free(run);
}

// --- Where a run is at a moment ---

double CycleLength(const Run& run) { return run.cycleDelay + run.duration + run.endDelay; }
double Length(const Run& run) {
  if (run.cycles < 0) return kInfinity;
  const int left = std::max(run.cycles, 1) - (run.doneCycles > 0 ? run.cycle : 0);
  return run.startDelay + run.doneCycles + left * CycleLength(run);
}

float Shaped(const Run& run, float share) {
  return run.extras && !run.extras->curve.Empty() ? run.extras->curve.At(share) : Eased(run.ease, share);
}

// Sets the parts of a sequence in their places. What comes after a part of unknown length is infinitely far until
// that has begun.
void Arrange(Run& sequence) {
  double end = 0, last = 0;
  sequence.duration = 0;
  for (Part& part : sequence.extras->parts) {
    if (part.start == Part::Start::AfterAll) part.at = end;
    if (part.start == Part::Start::WithLast) part.at = last;
    const double partEnd = part.at + Length(*part.run);
    sequence.duration = std::max(sequence.duration, partEnd);
    if (part.start == Part::Start::AtTime) continue;
    last = part.at;
    end = std::max(end, partEnd);
  }
}

void Show(Run& run, double time);
void MoveParts(Run& sequence, double position, bool calls = true);

// Brings a part of a sequence to a moment of its own time; a negative one is before its start.
void MovePart(Run& part, double time, bool calls) {
  if (!IsAlive(part)) {
    if (Length(part) == kInfinity) part.duration = 0, part.cycles = 1;  // nobody waits for the dead
    part.elapsed = std::min(time, Length(part));
  } else if (time < part.elapsed) {
    Show(part, std::max(time, 0.0));
    if (time < 0 && IsSequence(part)) MoveParts(part, kNotReached);
    part.elapsed = time < 0 ? kNotReached : time;
  } else if (part.elapsed < Length(part)) {
    Show(part, time);
    const bool done = time >= Length(part) - kTolerance;
    part.elapsed = done ? Length(part) : time;
    if (!calls || !part.extras) return;
    if (part.extras->onStep) part.extras->onStep();
    if (done && part.active && IsAlive(part) && part.extras->onDone) part.extras->onDone();
  }
}

void MoveParts(Run& sequence, double position, bool calls) {
  std::vector<Part>& parts = sequence.extras->parts;
  for (std::size_t i = parts.size(); i-- > 0 && sequence.active;) {
    const double time = position - parts[i].at;
    if (parts[i].run->elapsed >= 0 && time < parts[i].run->elapsed - kTolerance) MovePart(*parts[i].run, time, false);
  }
  for (std::size_t i = 0; i < parts.size() && sequence.active; ++i) {
    if (position < parts[i].at - kTolerance) continue;
    const double length = Length(*parts[i].run);
    MovePart(*parts[i].run, std::max(position - parts[i].at, 0.0), calls);
    if (Length(*parts[i].run) != length) Arrange(sequence);
  }
}

void Renew(Run& run) {
  run.begun = false;
  run.elapsed = kNotReached;
  run.cycle = 0;
  run.doneCycles = 0;
  if (run.speed > 0) run.duration = kInfinity;  // until its way is known
  if (!IsSequence(run)) return;
  for (const Part& part : run.extras->parts) Renew(*part.run);
  Arrange(run);
}

double ShapedWithin(const Run& run, double within) {
  if (run.duration <= 0 || run.duration == kInfinity) return within;
  return run.duration * Shaped(run, static_cast<float>(within / run.duration));
}

// Each cycle begins where the last one has ended, and takes its own time from there.
void ShowOnward(Run& run, double since) {
  while (run.active && since < run.doneCycles && run.cycle > 0) {  // below a sequence that is on its way back
    MoveParts(run, kNotReached, false);
    run.doneCycles = --run.cycle > 0 ? run.doneCycles - CycleLength(run) : 0;
  }
  while (run.active) {
    const double within = std::clamp(since - run.doneCycles - run.cycleDelay, 0.0, run.duration);
    MoveParts(run, ShapedWithin(run, within));
    const double length = CycleLength(run);  // known only now that all has begun
    const bool last = run.cycles >= 0 && run.cycle + 1 >= run.cycles;
    if (!run.active || last || length <= 0 || since - run.doneCycles < length - kTolerance) return;
    run.doneCycles += length;
    ++run.cycle;
    for (const Part& part : run.extras->parts) Renew(*part.run);
    Arrange(run);
  }
}

void ShowSequence(Run& run, int cycle, double within) {
  const auto backwards = [&run] { return run.mode == Cycle::ThereAndBack && run.cycle % 2 == 1; };
  for (; run.cycle < cycle && run.active; ++run.cycle) {
    MoveParts(run, backwards() ? kNotReached : run.duration);
    if (run.mode == Cycle::Restart) MoveParts(run, kNotReached);
  }
  for (; run.cycle > cycle && run.active; --run.cycle) {  // below a sequence that is on its way back
    MoveParts(run, backwards() ? run.duration : kNotReached, false);
    if (run.mode == Cycle::Restart) MoveParts(run, run.duration, false);
  }
  within = ShapedWithin(run, within);
  MoveParts(run, backwards() ? run.duration - within : within);
}

// All that a run shows follows from the time since its start.
void Show(Run& run, double time) {
  const double delay = run.startDelay + run.cycleDelay;
  if (time < delay) {
    if (!run.begun) return;
    time = delay;  // back at its start
  }
  if (!run.begun) {
    run.begun = true;
    if (run.property) run.property->begin(run);
  }
  if (time == kInfinity && run.cycles < 0) run.cycles = run.cycle + 1;  // to be completed

  const double since = time - run.startDelay;
  if (IsSequence(run) && run.mode == Cycle::Onward) return ShowOnward(run, since);
  const double length = CycleLength(run);
  const int cycles = std::max(run.cycles, 1);
  int cycle = length > 0 ? ToInt(since / length) : 0;
  double within = cycle > 0 ? since - cycle * length : since;
  if (time >= Length(run) - kTolerance) cycle = cycles - 1, within = length;
  within -= run.cycleDelay;
  if (within < 0 && cycle > 0) --cycle, within = run.duration;  // it keeps its place during the delay
  within = std::clamp(within, 0.0, run.duration);

  if (IsSequence(run)) return ShowSequence(run, cycle, within);
  run.cycle = cycle;
  if (!run.property) return;
  const float share = run.duration > 0 ? static_cast<float>(within / run.duration) : 1;
  const float along = Shaped(run, run.mode == Cycle::ThereAndBack && cycle % 2 == 1 ? 1 - share : share);
  run.property->write(run, run.mode == Cycle::Onward ? static_cast<float>(cycle) + along : along);
}

// --- Running ---

// What a call throws ends its tween, not the game.
template <class Work>
void Guarded(Run& run, const Work& work) {
  const bool outermost = !std::exchange(run.executing, true);
  try {
    work();
  } catch (const std::exception& error) {
    Log::Error("a call of a tween or a delay failed: {}", error.what());
    Release(run);
  }
  if (!outermost) return;
  run.executing = false;
  if (!run.active) Free(run);  // stopped from inside
}

void Finish(Run& run) {
  // It counts as ended before the completion runs, which may ask for it or start it again.
  Guarded(run, [&run] {
    Release(run);
    if (run.extras && run.extras->onDone && IsAlive(run)) run.extras->onDone();
  });
}

// Its time counts up to 0.
void AdvanceCall(Run& run) {
  while (run.active && run.elapsed >= -kTolerance) {
    if (run.cycles == 1) return Finish(run);
    run.elapsed -= run.duration;
    Guarded(run, [&run] { run.extras->onDone(); });
    if (run.duration <= 0) return;
    if (!IsAlive(run)) return Release(run);
  }
}

void AdvanceRun(Run& run, double delta) {
  if (!IsAlive(run)) return Release(run);
  if (run.paused || delta <= 0) return;
  run.elapsed += delta;
  if (run.isCall) return AdvanceCall(run);
  Guarded(run, [&run] {
    Show(run, run.elapsed);
    if (run.active && run.extras && run.extras->onStep) run.extras->onStep();
  });
  if (run.active && run.elapsed >= Length(run) - kTolerance) Finish(run);
}

void Advance(bool inSteps) {
  List& list = g_lists[inSteps];
  const std::size_t count = list.runs.size();  // what starts meanwhile has its first turn the next time
  for (std::size_t i = 0; i < count; ++i)
    if (Run* run = list.runs[i])
      AdvanceRun(*run, inSteps ? Time::kStep : run->realTime ? Time::RealDelta() : Time::Delta());
  if (!list.holes) return;
  std::erase(list.runs, nullptr);
  for (std::size_t i = 0; i < list.runs.size(); ++i) list.runs[i]->place = i;
  list.holes = false;
}

const bool g_joined = [] {
  Loop::Join(Turn::StepTweens, [] { Advance(true); });
  Loop::Join(Turn::Tweens, [] {
    g_lastFrame = Time::FrameCount();
    Advance(false);
  });
  return true;
}();

// What has a given start shows it before the next picture is drawn.
void ShowGivenStart(Run& run) {
  if (run.startDelay + run.cycleDelay > 0 || !IsAlive(run)) return;
  if (run.fromGiven) Show(run, 0);
  if (!IsSequence(run)) return;
  for (const Part& part : run.extras->parts)
    if (part.at == 0) ShowGivenStart(*part.run);
  Arrange(run);  // some know their length now
}

template <class Stop>
void StopAll(const Stop& wanted, bool calls = false) {
  for (std::size_t i = 0; i < g_blocks.size() * kBlock; ++i) {
    Run& run = g_blocks[i / kBlock][i % kBlock];
    if (!run.active || (run.isCall && !calls) || !wanted(run)) continue;
    if (run.isPart) {
      Settle(run);
      run.life = {};  // its sequence goes on without it
    } else {
      Release(run);
    }
  }
}

auto IsBelow(const Object& top) {
  return [&top](const Run& run) {
    return life::Alive(run.object) && static_cast<const Object*>(life::slots[run.object.slot].base)->IsUnder(top);
  };
}

}  // namespace

Run& Make() {
  if (g_free.empty()) {
    const auto first = static_cast<uint32_t>(g_blocks.size() * kBlock);
    g_blocks.push_back(std::make_unique<Run[]>(kBlock));
    for (uint32_t i = kBlock; i-- > 0;) {
      g_blocks.back()[i].index = first + i;
      g_free.push_back(&g_blocks.back()[i]);
    }
  }
  Run& run = *g_free.back();
  g_free.pop_back();
  return run;
}

void Start(Run& run) {
  run.active = true;
  run.place = ListOf(run).runs.size();
  ListOf(run).runs.push_back(&run);
  if (run.isCall) {
    // In a frame whose tweens are still to come, that turn adds time that had passed before.
    if (Time::FrameCount() != g_lastFrame) run.elapsed -= Time::Delta();
  } else {
    Guarded(run, [&run] { ShowGivenStart(run); });
  }
}

void AddPart(Run& sequence, Run& part, Part::Start start, double at) {
  part.active = part.isPart = true;
  part.elapsed = kNotReached;
  if (part.owner == part.life) part.owner = sequence.life;
  std::vector<Part>& parts = sequence.Extra().parts;
  const auto place = start != Part::Start::AtTime
                         ? parts.end()
                         : std::ranges::find_if(parts, [at](const Part& other) { return other.at > at; });
  parts.insert(place, {&part, start, at});
  Arrange(sequence);
}

void CancelCalls(Handle owner, const Operation* operation) {
  for (Run* run : g_lists[0].runs)
    if (run && run->isCall && run->life == owner && (!operation || run->extras->operation == *operation)) Release(*run);
}

void StopAllBelow(const Object& top) { StopAll(IsBelow(top), true); }

}  // namespace tweens

using tweens::Run;

bool TweenHandle::Running() const { return tweens::Find(m_id) != nullptr; }

void TweenHandle::Stop() {
  if (Run* run = tweens::Find(m_id)) tweens::Release(*run);
}

void TweenHandle::Complete() {
  Run* run = tweens::Find(m_id);
  if (!run) return;
  if (!run->isCall && tweens::IsAlive(*run)) tweens::Guarded(*run, [run] { tweens::Show(*run, kInfinity); });
  if (run->active) tweens::Finish(*run);
}

void TweenHandle::Pause() {
  if (Run* run = tweens::Find(m_id)) run->paused = true;
}

void TweenHandle::Resume() {
  if (Run* run = tweens::Find(m_id)) run->paused = false;
}

TweenHandle::operator Until() const {
  return Until([handle = *this] { return !handle.Running(); });
}

void StopTweens(const TweenOwner& owner) {
  tweens::StopAll([&owner](const Run& run) { return run.object == owner.object; });
}

void StopTweensBelow(const TweenOwner& owner) {
  tweens::StopAll(tweens::IsBelow(*static_cast<const Object*>(life::slots[owner.object.slot].base)));
}
