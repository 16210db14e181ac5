#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/animation/Posing.h"

#include <array>
#include <optional>

// Moves the parts of the figure on its object, or the named objects below it, as its controller says:
//
//   With<Animator>().Use("character");
//   animator.Set("speed", 4);
//   animator.FadeTo("swing");
//
// States, layers and parameters that the controller doesn't have are ignored. Disabled, it holds the pose; an object
// that was deactivated begins anew, with its parameters as they are.
class Animator : public Posing {
 public:
  static constexpr int kAnyLayer = -1;  // the first that has the state

  Animator& Use(const std::string& controller) { return Use(AnimatorController::Named(controller)); }
  Animator& Use(std::shared_ptr<AnimatorController> controller);  // nothing happens if it already does
  const std::shared_ptr<AnimatorController>& Controller() const { return m_controller; }

  // Flags and numbers alike: the controller knows which kind the parameter is. A trigger stays set until a
  // transition takes it.
  void Set(NameId parameter, float value = 1);
  float Value(NameId parameter) const;

  // The state that already plays goes on, unless a time in seconds is given to start from.
  void Play(NameId state, std::optional<float> from = {}, int layer = kAnyLayer);
  void FadeTo(NameId state, float seconds = 0.1f, int layer = kAnyLayer);
  bool IsPlaying(NameId state) const;  // or on its way there
  void Reset();                        // to how it began, parameters too; shows at once

  void SetLayerWeight(int layer, float weight);
  float LayerWeight(int layer) const;
  void SetSpeed(float speed) { m_speed = speed; }  // 0 holds the pose
  float Speed() const { return m_speed; }

 protected:
  void TurnedOn() override;
  void TurnedOff() override;
  void Advance(float seconds) override;
  bool CanWait() const override { return true; }
  void BecameVisible() override { CatchUp(); }

 private:
  using Rules = AnimatorController::Layer;
  using State = AnimatorController::State;
  using Transition = AnimatorController::Transition;

  struct Playing {
    int state;
    float at;  // share of its clips; past 1 from the second lap on
    float faded = 1;
    float fadeSeconds = 0;
  };
  struct Layer {
    const Rules* rules;
    float weight;                      // as set
    float shownWeight;                 // follows quickly
    std::array<Playing, 4> playing{};  // each fades in over those before it
    int count = 1;
    const Playing& Current() const { return playing[count - 1]; }
  };
  // What a state plays: one clip, or two around the value that it is blended by.
  struct Mix {
    const Clip* first;
    const Clip* second;
    float share;  // of the second
    float pace;   // shares of the clip in a second
  };

  void CatchUp();
  void Restart();
  std::pair<Layer*, int> Find(NameId state, int layer);  // none: nobody has it
  static void Enter(Layer& layer, int state, float fadeSeconds);
  const Transition* NextTransition(const Layer& layer) const;
  void TakeTransitions(Layer& layer);
  Mix MixOf(const State& state) const;
  void Run(Layer& layer, float seconds);

  std::shared_ptr<AnimatorController> m_controller;
  std::vector<float> m_parameters;
  std::vector<Layer> m_layers;
  float m_speed = 1;
  bool m_holds = false;  // its pose, as it was disabled
};

// Keeps hold of an animator that may be missing. Without one, whatever is asked for does nothing.
class AnimatorRef : public Ref<Animator> {
 public:
  using Ref<Animator>::Ref;

  void Set(NameId parameter, float value = 1) const {
    if (Animator* animator = Get()) animator->Set(parameter, value);
  }
  void Play(NameId state, std::optional<float> from = {}, int layer = Animator::kAnyLayer) const {
    if (Animator* animator = Get()) animator->Play(state, from, layer);
  }
  void FadeTo(NameId state, float seconds = 0.1f, int layer = Animator::kAnyLayer) const {
    if (Animator* animator = Get()) animator->FadeTo(state, seconds, layer);
  }
  void SetLayerWeight(int layer, float weight) const {
    if (Animator* animator = Get()) animator->SetLayerWeight(layer, weight);
  }
  void Enable(bool enabled = true) const {
    if (Animator* animator = Get()) animator->Enable(enabled);
  }
};
