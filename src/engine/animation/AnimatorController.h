#pragma once

#include "engine/animation/Clip.h"

// What an animator plays: states with their clips, transitions, parameters and layers, described in
// assets/animations/NAME.json.
class AnimatorController {
 public:
  // The one that everybody shares. A fault in the file throws, with the place and the reason.
  static std::shared_ptr<AnimatorController> Named(const std::string& name);

  // The same states with clips of its own: replacing one shows on every animator that uses this copy, also while it
  // plays. An animator that changes between a controller and its copy goes on where it is.
  std::shared_ptr<AnimatorController> Copy() const { return std::make_shared<AnimatorController>(*this); }
  void ReplaceClip(NameId clip, std::shared_ptr<const Clip> with);  // by the name that the controller's file uses
  void ReplaceClip(NameId clip, const std::string& with) { ReplaceClip(clip, Clip::Named(with)); }

 private:
  friend class Animator;
  friend class ControllerReader;

  enum class Kind { Value, Trigger };
  struct Parameter {
    NameId name;
    Kind kind;
    float start;
  };
  struct Condition {
    enum Test { Above, Below, Ended } test;
    int parameter = -1;
    float limit = 0;
  };
  struct Transition {
    int to;
    float seconds;
    std::vector<Condition> conditions;  // all must hold
  };
  struct Motion {
    int clip;
    float at;  // the value of the state's parameter at which this clip plays alone
  };
  struct State {
    NameId name;
    std::vector<Motion> motions{};  // none: the layer stands back
    int blendedBy = -1;             // a parameter
    int pacedBy = -1;               // a parameter that the speed is multiplied by
    float speed = 1;
    std::vector<Transition> transitions{};
  };
  struct Layer {
    float weight;
    int start;
    std::vector<State> states;
    std::vector<Transition> fromAnywhere;
  };
  struct Plan {
    std::vector<Parameter> parameters;
    std::vector<Layer> layers;
    std::vector<NameId> clips;
  };

  int FindParameter(NameId name) const;

  std::shared_ptr<const Plan> m_plan;
  std::vector<std::shared_ptr<const Clip>> m_clips;  // in the plan's order
};
