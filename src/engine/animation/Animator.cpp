/*
 * Each frame, Advance goes through the layers: it takes their transitions, moves their states on
 * and hands weighted clips to the puppet, which then shows the result. Layers point into the
 * controller's plan and parameters are kept in the plan's order, so Use rebuilds both when the
 * plan changes. Play, FadeTo and transitions all go through Enter, which appends to the states
 * that a layer plays. The last of these is the current one, and Run drops those that are covered.
 */
#include "engine/animation/Animator.h"

namespace {

constexpr float kLayerSeconds = 0.12f;       // for a layer to come and go
constexpr float kControllerSeconds = 0.15f;  // from one controller's pose to another's
constexpr float kFastest = 1.8f;             // how much a gait speeds up beyond the speed that it was made for

float Smooth(float t) { return t * t * (3 - 2 * t); }

}  // namespace

Animator& Animator::Use(std::shared_ptr<AnimatorController> controller) {
  if (!controller || controller == m_controller) return *this;
  const auto before = std::exchange(m_controller, std::move(controller));
  const auto& plan = m_controller->m_plan;
  // A copy shares the plan, so the parameters, the layers and their pointers into it stay valid;
  // only the clips differ.
  if (before && before->m_plan == plan) return *this;

  // Values move by name, as the same parameter can have another index in the new plan; names that
  // are new get their start value.
  const std::vector<float> values = std::exchange(m_parameters, {});
  for (const auto& parameter : plan->parameters) {
    const int known = before ? before->FindParameter(parameter.name) : -1;
    m_parameters.push_back(known < 0 ? parameter.start : values[known]);
  }
  m_layers.clear();
  for (const Rules& rules : plan->layers) m_layers.push_back({&rules, rules.weight, rules.weight});
  Restart();
  if (before) m_puppet.GlideFromHere(kControllerSeconds);
  return *this;
}

void Animator::Restart() {
  for (Layer& layer : m_layers) {
    Enter(layer, layer.rules->start, 0);
    layer.shownWeight = layer.weight;
  }
}

void Animator::Reset() {
  for (std::size_t i = 0; i < m_parameters.size(); ++i) m_parameters[i] = m_controller->m_plan->parameters[i].start;
  Restart();
  Advance(0);
}

void Animator::TurnedOn() {
  // Disabling kept the pose and skipped the restart in TurnedOff. If the animator was away since
  // then, the restart happens here.
  if (std::exchange(m_holds, false) && WasAway()) Restart();
  Posing::TurnedOn();
  Advance(0);
}

void Animator::TurnedOff() {
  // A puppet that is behind is brought up to date first, because this is the pose that stays.
  if (object().Active()) CatchUp();
  Posing::TurnedOff();
  m_holds = object().Active();
  if (!m_holds) Restart();
}

void Animator::CatchUp() {
  // With zero seconds transitions are still taken and the pose is shown, but no time passes.
  if (m_puppet.IsBehind()) Advance(0);
}

// --- What game code asks for ---

void Animator::Set(NameId parameter, float value) {
  const int index = m_controller ? m_controller->FindParameter(parameter) : -1;
  if (index >= 0) m_parameters[index] = value;
}

float Animator::Value(NameId parameter) const {
  const int index = m_controller ? m_controller->FindParameter(parameter) : -1;
  return index < 0 ? 0 : m_parameters[index];
}

std::pair<Animator::Layer*, int> Animator::Find(NameId state, int wanted) {
  for (int i = 0; i < static_cast<int>(m_layers.size()); ++i) {
    if (wanted != kAnyLayer && wanted != i) continue;
    const auto& states = m_layers[i].rules->states;
    const auto found = std::ranges::find(states, state, &State::name);
    if (found != states.end()) return {&m_layers[i], static_cast<int>(found - states.begin())};
  }
  return {nullptr, -1};
}

void Animator::Play(NameId name, std::optional<float> from, int wanted) {
  const auto [layer, state] = Find(name, wanted);
  if (!layer || (!from && layer->Current().state == state)) return;
  Enter(*layer, state, 0);
  // `at` is a share of the clip and pace is shares in a second: 0.5 seconds into a clip of 2
  // seconds, at normal speed, gives 0.5 * 0.5 = 0.25. Enter without a fade has put the state at
  // index 0.
  if (from) layer->playing[0].at = *from * MixOf(layer->rules->states[state]).pace;
}

void Animator::FadeTo(NameId name, float seconds, int wanted) {
  if (const auto [layer, state] = Find(name, wanted); layer) Enter(*layer, state, seconds);
}

bool Animator::IsPlaying(NameId state) const {
  return std::ranges::any_of(
      m_layers, [state](const Layer& layer) { return layer.rules->states[layer.Current().state].name == state; });
}

void Animator::SetLayerWeight(int layer, float weight) {
  if (layer >= 0 && layer < static_cast<int>(m_layers.size())) m_layers[layer].weight = weight;
}

float Animator::LayerWeight(int layer) const {
  return layer >= 0 && layer < static_cast<int>(m_layers.size()) ? m_layers[layer].weight : 0;
}

// --- Each frame ---

void Animator::Advance(float seconds) {
  if (!m_controller) return;
  m_puppet.Bind(object());
  m_puppet.Begin();
  for (Layer& layer : m_layers) {
    // Before Run, so that a state entered now is already seen in this frame; conditions on the end
    // of a clip therefore judge the time reached in the last one.
    TakeTransitions(layer);
    Run(layer, seconds * m_speed);
    // Not scaled by the animator's speed: layers still come and go while a speed of 0 holds their
    // clips.
    layer.shownWeight = MoveTowards(layer.shownWeight, layer.weight, seconds / kLayerSeconds);
    m_puppet.FinishLayer(layer.shownWeight);
  }
  m_puppet.Show(seconds);
}

void Animator::Enter(Layer& layer, int state, float fadeSeconds) {
  if (fadeSeconds <= 0) layer.count = 0;
  // When all four places are taken, the oldest state goes to the back and is overwritten. The next
  // oldest becomes the base, which Run gives whatever weight is left.
  if (layer.count == static_cast<int>(layer.playing.size())) {
    std::ranges::rotate(layer.playing, layer.playing.begin() + 1);
    --layer.count;
  }
  layer.playing[layer.count++] = {state, 0, fadeSeconds > 0 ? 0.0f : 1.0f, fadeSeconds};
}

const Animator::Transition* Animator::NextTransition(const Layer& layer) const {
  using Condition = AnimatorController::Condition;
  const auto holds = [&](const Condition& condition) {
    if (condition.test == Condition::Ended) return layer.Current().at >= 1;
    const float value = m_parameters[condition.parameter];
    return condition.test == Condition::Above ? value > condition.limit : value < condition.limit;
  };
  const int current = layer.Current().state;
  for (const Transition& transition : layer.rules->fromAnywhere) {
    if (!std::ranges::all_of(transition.conditions, holds)) continue;
    if (transition.to != current) return &transition;
    break;  // where it already is: those after it in the list have to wait
  }
  // A transition without conditions holds at once, and the first in the list that holds wins.
  for (const Transition& transition : layer.rules->states[current].transitions)
    if (std::ranges::all_of(transition.conditions, holds)) return &transition;
  return nullptr;
}

void Animator::TakeTransitions(Layer& layer) {
  // Several at once, so that a state which only leads on isn't seen; states that lead in circles must end.
  for (std::size_t steps = 0; steps < layer.rules->states.size(); ++steps) {
    const Transition* transition = NextTransition(layer);
    if (!transition) return;
    // Only the triggers of the transition taken are cleared, and before the next step, so that one
    // trigger doesn't lead through two transitions. A condition without a parameter has -1.
    for (const auto& condition : transition->conditions)
      if (condition.parameter >= 0 &&
          m_controller->m_plan->parameters[condition.parameter].kind == AnimatorController::Kind::Trigger)
        m_parameters[condition.parameter] = 0;
    Enter(layer, transition->to, transition->seconds);
  }
}

Animator::Mix Animator::MixOf(const State& state) const {
  if (state.motions.empty()) return {};
  const auto clip = [&](std::size_t motion) { return m_controller->m_clips[state.motions[motion].clip].get(); };
  Mix mix{clip(0), clip(0), 0, state.speed};
  if (state.pacedBy >= 0) mix.pace *= m_parameters[state.pacedBy];
  if (state.blendedBy >= 0) {
    const float value = m_parameters[state.blendedBy], last = state.motions.back().at;
    // Ends at the last pair whose lower end is below the value. With clips at 0, 2 and 4, a value
    // of 3 gives the second and third with a share of 0.5; a value up to the first leaves the
    // first clip alone.
    for (std::size_t i = 1; i < state.motions.size() && value > state.motions[i - 1].at; ++i)
      mix = {clip(i - 1), clip(i), InverseLerp(state.motions[i - 1].at, state.motions[i].at, value), mix.pace};
    // Beyond the last clip the gait speeds up instead: with the last at 4, a value of 6 plays 1.5
    // times as fast, and 8 is held at 1.8.
    if (last > 0 && value > last) mix.pace *= std::min(value / last, kFastest);
  }
  // Both clips run on one shared time, so they stay in step. Halfway between clips of 1 and 0.6
  // seconds, a lap takes 0.8 seconds at normal speed.
  mix.pace /= Lerp(mix.first->Length(), mix.second->Length(), mix.share);
  return mix;
}

void Animator::Run(Layer& layer, float seconds) {
  float left = 1;  // of the weight, for those below
  // From the newest down, each takes its faded part of what is left and the oldest takes the
  // remainder, so the weights add up to 1: with two half faded over a base, 0.5, 0.25 and 0.25.
  for (int i = layer.count - 1; i >= 0; --i) {
    Playing& playing = layer.playing[i];
    if (playing.fadeSeconds > 0) playing.faded = std::min(playing.faded + seconds / playing.fadeSeconds, 1.0f);
    const float weight = i == 0 ? left : left * Smooth(playing.faded);
    left -= weight;

    const Mix mix = MixOf(layer.rules->states[playing.state]);
    // A state without clips has still taken its weight, so the older ones fade away beneath it.
    if (!mix.first) continue;
    // The heavier of two blended clips alone decides about looping and events, so that events
    // which both have don't come twice.
    const Clip& main = mix.share < 0.5f ? *mix.first : *mix.second;
    const float before = playing.at;
    playing.at += mix.pace * seconds;
    if (!main.Loops()) playing.at = std::clamp(playing.at, 0.0f, 1.0f);
    // Only when time went forward, so that showing a pose with Advance(0) passes no events.
    if (playing.at > before) Pass(main, before, playing.at);
    const float share = main.Loops() ? playing.at - std::floor(playing.at) : playing.at;
    m_puppet.Add(*mix.first, share, weight * (1 - mix.share));
    if (mix.share > 0) m_puppet.Add(*mix.second, share, weight * mix.share);
    // At 2.3 this leaves 1.3. Below 1, a condition that waits for the end would stop holding until
    // the next lap.
    if (playing.at >= 2) playing.at -= std::floor(playing.at) - 1;  // stays exact, and tells that a lap is done
  }
  // Those that are covered in full are done.
  for (int i = layer.count - 1; i > 0; --i) {
    // The newest one that is fully faded in becomes the base: with three playing and index 1 full,
    // it moves to the front and two remain.
    if (layer.playing[i].faded < 1) continue;
    std::ranges::rotate(layer.playing, layer.playing.begin() + i);
    layer.count -= i;
    break;
  }
}
