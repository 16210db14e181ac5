/*
 * Builds sequences by appending parts to one run. Each way of adding ends in Add, which passes the
 * part's run to AddPart with its place in time. Waits and calls are parts too: pauses that move
 * nothing, where a call is the completion of a pause of length 0.
 */
#include "engine/time/Sequence.h"

using Start = tweens::Part::Start;

namespace {

// A part that moves nothing.
class Pause : public TweenOptions<Pause> {
 public:
  Pause(const tweens::Run& sequence, float seconds) : TweenOptions(TweenOwner(sequence.life, sequence.object)) {
    m_run->duration = seconds;
  }
};

}  // namespace

Sequence::Sequence(const TweenOwner& owner) : TweenOptions(owner) { m_run->ease = ::Ease::Linear; }

Sequence&& Sequence::Add(Start start, const TweenStart& part, float at) {
  // Taking the run leaves the part empty, so its destructor doesn't start it separately; a part
  // can be given only once.
  tweens::AddPart(*m_run, *part.Take(), start, at);
  return Me();
}

Sequence&& Sequence::Then(const TweenStart& part) { return Add(Start::AfterAll, part); }
Sequence&& Sequence::With(const TweenStart& part) { return Add(Start::WithLast, part); }
Sequence&& Sequence::At(float seconds, const TweenStart& part) { return Add(Start::AtTime, part, seconds); }
Sequence&& Sequence::Wait(float seconds) { return Then(Pause(*m_run, seconds)); }

Sequence&& Sequence::Then(std::function<void()> call) { return Then(Pause(*m_run, 0).OnDone(std::move(call))); }
Sequence&& Sequence::With(std::function<void()> call) { return With(Pause(*m_run, 0).OnDone(std::move(call))); }
Sequence&& Sequence::At(float seconds, std::function<void()> call) {
  return At(seconds, Pause(*m_run, 0).OnDone(std::move(call)));
}
