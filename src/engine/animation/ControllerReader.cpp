/*
 * Turns an animation file into an AnimatorController and keeps one for each name, so that whoever
 * asks again shares it. The JSON is first read into plain entries that speak in names. The reader
 * then swaps the names of states, parameters and clips for positions in lists and hands the
 * finished plan to the controller. Parameters go into the plan before the layers, because
 * conditions look them up while the layers are built. An unknown state or parameter ends the
 * reading with a DataError that says which file it is in.
 */
#include "engine/animation/AnimatorController.h"
#include "engine/data/Asset.h"

namespace {

struct TransitionEntry {
  std::string to;
  std::string when;  // "grounded", "not grounded", "speed > 0.1", "ended"; several joined by " and "
  float fade = 0.15f;
};
struct StateEntry {
  std::string clip;                    // one, or
  std::map<std::string, float> clips;  // several, each with the value of `by` at which it plays alone
  std::string by;
  std::string pace;  // a parameter that the speed is multiplied by
  float speed = 1;
  std::vector<TransitionEntry> next;
};
struct LayerEntry {
  std::string name;  // for the reader of the file: code goes by the number
  float weight = 1;
  std::string start;
  std::map<std::string, StateEntry> states;
  std::vector<TransitionEntry> anywhere;  // from every state but the one that it leads to
};
struct ControllerFile {
  std::map<std::string, float> parameters;  // with their values at the start; a flag is 0 or 1
  std::vector<std::string> triggers;
  std::vector<LayerEntry> layers;
};

}  // namespace

class ControllerReader {
 public:
  explicit ControllerReader(const std::string& name) : m_name(name) {
    const auto file = ReadAsset<ControllerFile>("animations/" + name);
    for (const auto& [parameter, start] : file.parameters) m_plan.parameters.push_back({parameter, Kind::Value, start});
    // A name that is in both lists is found as a value, since the search takes the first match and
    // triggers come second.
    for (const std::string& trigger : file.triggers) m_plan.parameters.push_back({trigger, Kind::Trigger, 0});
    for (const LayerEntry& layer : file.layers) AddLayer(layer);
    // Moved only after the last layer, because parameters and clips are looked up in m_plan until
    // then.
    m_controller->m_plan = std::make_shared<AnimatorController::Plan>(std::move(m_plan));
  }

  std::shared_ptr<AnimatorController> Done() const { return m_controller; }

 private:
  using Kind = AnimatorController::Kind;
  using Condition = AnimatorController::Condition;
  using Transition = AnimatorController::Transition;

  [[noreturn]] void Fail(const std::string& reason) const {
    throw DataError("assets/animations/" + m_name + ".json: " + reason);
  }

  void AddLayer(const LayerEntry& entry) {
    // Set before anything else: the start and all transitions of the layer are looked up in these
    // states.
    m_states = &entry.states;
    AnimatorController::Layer layer{entry.weight, StateIndex(entry.start), {}, Transitions(entry.anywhere)};
    // Goes through the map in the order in which StateIndex counts, so an index fits its place in
    // the list. Of "run", "idle" and "jump", idle is 0, jump 1 and run 2, whatever their order in
    // the file.
    for (const auto& [name, state] : entry.states) layer.states.push_back(MakeState(name, state));
    m_plan.layers.push_back(std::move(layer));
  }

  AnimatorController::State MakeState(const std::string& name, const StateEntry& entry) {
    AnimatorController::State state{.name = name, .speed = entry.speed, .transitions = Transitions(entry.next)};
    if (!entry.clip.empty()) state.motions.push_back({ClipIndex(entry.clip), 0});
    for (const auto& [clip, at] : entry.clips) state.motions.push_back({ClipIndex(clip), at});
    // The map gives the clips by name; here they go by the value at which each plays alone. Run at
    // 4 and walk at 1.5 come in as run, walk and end as walk, run. Equal values keep the order
    // they had.
    std::ranges::stable_sort(state.motions, {}, &AnimatorController::Motion::at);
    if (!entry.by.empty()) state.blendedBy = ParameterIndex(entry.by);
    if (!entry.pace.empty()) state.pacedBy = ParameterIndex(entry.pace);
    if (state.motions.size() > 1 && state.blendedBy < 0) Fail("state '" + name + "' has several clips, but no 'by'");
    return state;
  }

  std::vector<Transition> Transitions(const std::vector<TransitionEntry>& entries) const {
    std::vector<Transition> transitions;
    for (const TransitionEntry& entry : entries)
      transitions.push_back({StateIndex(entry.to), entry.fade, Conditions(entry.when)});
    return transitions;
  }

  // Cuts "grounded and speed > 0.1" at 8 and goes on at 13 with "speed > 0.1". A text without "
  // and " is one condition.
  std::vector<Condition> Conditions(std::string_view text) const {
    std::vector<Condition> conditions;
    while (true) {
      const std::size_t end = text.find(" and ");
      conditions.push_back(MakeCondition(text.substr(0, end)));
      if (end == text.npos) return conditions;
      text.remove_prefix(end + 5);
    }
  }

  Condition MakeCondition(std::string_view text) const {
    if (text == "ended") return {Condition::Ended};
    // A flag is 0 or 1, so 0.5 tells the two apart: "not" asks for less, a bare name further down
    // for more.
    if (text.starts_with("not ")) return {Condition::Below, ParameterIndex(text.substr(4)), 0.5f};
    // What isn't found is npos, the largest number, so the smaller of the two is the sign that is
    // there, and npos is left only when both are missing.
    const std::size_t sign = std::min(text.find(" > "), text.find(" < "));
    if (sign == text.npos) return {Condition::Above, ParameterIndex(text), 0.5f};
    const std::string limit(text.substr(sign + 3));
    char* end = nullptr;
    const float number = std::strtof(limit.c_str(), &end);
    // The number must reach to the end of the text: "0.1x" stops at the x and fails. Nothing after
    // the sign has to be asked for separately, as there the end is reached at once.
    if (limit.empty() || *end) Fail("'" + std::string(text) + "' compares with something that isn't a number");
    return {text[sign + 1] == '>' ? Condition::Above : Condition::Below, ParameterIndex(text.substr(0, sign)), number};
  }

  int StateIndex(const std::string& name) const {
    const auto found = m_states->find(name);
    if (found == m_states->end()) Fail("there is no state '" + name + "' in its layer");
    return static_cast<int>(std::distance(m_states->begin(), found));
  }

  int ParameterIndex(std::string_view name) const {
    const auto found = std::ranges::find(m_plan.parameters, NameId(name), &AnimatorController::Parameter::name);
    if (found == m_plan.parameters.end()) Fail("there is no parameter '" + std::string(name) + "'");
    return static_cast<int>(found - m_plan.parameters.begin());
  }

  // A clip is entered once, however many states use it. Both lists grow together, so that one
  // index serves for the name in the plan and for the clip in the controller.
  int ClipIndex(const std::string& name) {
    const auto found = std::ranges::find(m_plan.clips, NameId(name));
    if (found != m_plan.clips.end()) return static_cast<int>(found - m_plan.clips.begin());
    m_plan.clips.push_back(name);
    m_controller->m_clips.push_back(Clip::Named(name));
    return static_cast<int>(m_plan.clips.size() - 1);
  }

  // Refers to the caller's string, so a reader must not outlive it.
  const std::string& m_name;
  AnimatorController::Plan m_plan;
  const std::map<std::string, StateEntry>* m_states = nullptr;  // of the layer in hand
  std::shared_ptr<AnimatorController> m_controller = std::make_shared<AnimatorController>();
};

// The controller returned is dropped here: what counts is that Named keeps it in its map.
static const bool g_readAtStart =
    AssetFile::ReadAtStart("animations", [](const std::string& name) { AnimatorController::Named(name); });

std::shared_ptr<AnimatorController> AnimatorController::Named(const std::string& name) {
  static std::map<std::string, std::shared_ptr<AnimatorController>> controllers;
  // If the reading throws, the entry stays empty and the next call tries again.
  auto& controller = controllers[name];
  if (!controller) controller = ControllerReader(name).Done();
  return controller;
}
