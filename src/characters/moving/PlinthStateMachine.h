#pragma once

#include "characters/moving/IPlinthState.h"
#include "engine/objects/Component.h"
#include "engine/objects/NotCopied.h"
#include "engine/program/Log.h"

#include <algorithm>
#include <functional>
#include <vector>

using PlinthTransitionCondition = std::function<bool()>;

// Runs one of its states at a time. Whoever wakes beside it adds the transitions between them.
template <class State>
class PlinthStateMachine : public Component {
 public:
  Ref<State> m_currentState;  // set before it begins: the first one

  // Tested once a frame in the order in which they were added, until one holds: a condition may have effects.
  void AddTransition(State& from, State& to, PlinthTransitionCondition condition) {
    m_transitions->push_back({from, to, std::move(condition)});
  }
  void ChangeState(State& state) {
    if (m_currentState == &state) return;
    if (!Knows(state)) {
      Log::Error("'{}' has no state '{}'", object().Name(), state.Type().name);
      return;
    }
    if (m_currentState) m_currentState->OnExit();
    m_currentState = state;
    m_currentState->OnEnter();
  }

 protected:
  void EnterFirst() {
    m_first = m_currentState;
    if (m_first) m_first->OnEnter();
  }
  // Whether there was one: the new state is ticked from the next frame on.
  bool TakeTransition() {
    const auto taken = std::ranges::find_if(*m_transitions, [this](const PlinthStateTransition& transition) {
      return transition.from == m_currentState && transition.to && transition.condition();
    });
    if (taken == m_transitions->end()) return false;
    ChangeState(*taken->to);
    return true;
  }

 private:
  struct PlinthStateTransition {
    Ref<State> from;
    Ref<State> to;
    PlinthTransitionCondition condition;
  };
  bool Knows(const State& state) const {
    return m_first == &state || std::ranges::any_of(*m_transitions, [&state](const PlinthStateTransition& transition) {
             return transition.from == &state || transition.to == &state;
           });
  }

  NotCopied<std::vector<PlinthStateTransition>> m_transitions;
  Ref<State> m_first;
};
