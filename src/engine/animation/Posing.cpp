/*
 * Gives everything that poses its share of the animation turn, then calls the events that fell
 * due. Whatever is on stands in g_all; Advance moves it on, and Pass only notes events in g_due.
 * They wait for the second loop because a call may switch things on or off, which would change
 * g_all while it is being walked.
 */
#include "engine/animation/Posing.h"

#include "engine/program/Log.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

namespace {

struct Due {
  Ref<Object> object;
  void (*call)(const Object& object);
};

std::vector<Posing*> g_all;
std::vector<Due> g_due;

}  // namespace

const bool Posing::s_joined = [] {
  Loop::Join(Turn::Animation, AdvanceAll);
  return true;
}();

void Posing::TurnedOn() {
  g_all.push_back(this);
  // Asked before the next line stores the count, after which it would be false.
  if (WasAway()) m_puppet.RestHere();
  *m_activation = object().Activations();
}
void Posing::TurnedOff() { std::erase(g_all, this); }

void Posing::AdvanceAll() {
  for (Posing* posing : g_all) {
    posing->m_puppet.Wait(!posing->m_unseen && posing->CanWait() && posing->m_puppet.Unseen());
    posing->Advance(posing->m_realTime ? Time::RealDelta() : Time::Delta());
    posing->m_puppet.Wait(false);
  }
  for (std::size_t i = 0; i < g_due.size(); ++i) {  // a call may pose something at once and add to them
    // A copy, because a call that adds to the list may move its elements.
    const Due due = g_due[i];
    // An earlier call may have destroyed or deactivated it.
    if (!due.object || !due.object->Active()) continue;
    try {
      due.call(*due.object);
    } catch (const std::exception& error) {
      Log::Error("an event of a clip on '{}' failed: {}", due.object->Name(), error.what());
    }
  }
  g_due.clear();
}

void Posing::Pass(const Clip& clip, float from, float to) const {
  const auto due = [this](const Clip::Event& event) { g_due.push_back({object(), event.call}); };
  // Without a loop the end is left out, except at 1, or an event on the last moment would be
  // missed. In a loop, an event at 0.2 between 1.9 and 2.3 is tried at 1.2, which is past, and
  // called at 2.2.
  for (const Clip::Event& event : clip.Events()) {
    if (!clip.Loops()) {
      if (event.at >= from && (event.at < to || to >= 1)) due(event);
      continue;
    }
    for (float at = std::floor(from) + event.at; at < to; ++at)
      if (at >= from) due(event);
  }
}
