#pragma once

#include "engine/animation/AnimatorController.h"
#include "engine/objects/Component.h"

#include <optional>

// Moves the parts of the figure on its object, or the named objects below it, as its controller says:
//
//   With<Animator>().Use("character");
//   animator.Set("speed", 4);
//   animator.FadeTo("swing");
//
// States, layers and parameters that the controller doesn't have are ignored. Disabled, it holds the pose; an object
// that is activated again begins anew.
class Animator : public Component {
 public:
  Animator& Use(const std::string& controller) { return Use(AnimatorController::Named(controller)); }
  Animator& Use(std::shared_ptr<AnimatorController> controller);  // nothing happens if it already does
  const std::shared_ptr<AnimatorController>& Controller() const { return m_controller; }

  // Flags and numbers alike: the controller knows which kind the parameter is. A trigger stays set until a
  // transition takes it.
  void Set(NameId parameter, float value = 1);
  float Value(NameId parameter) const;

  // The state that already plays goes on, unless a time in seconds is given to start from.
  void Play(NameId state, std::optional<float> from = {}, int layer = 0);
  void FadeTo(NameId state, float seconds = 0.1f, int layer = 0);
  bool IsPlaying(NameId state, int layer = 0) const;  // or on its way there
  void Reset();  // to how it began, parameters too; shows at once

  void SetLayerWeight(int layer, float weight);
  float LayerWeight(int layer) const;
  void SetSpeed(float speed) { m_speed = speed; }  // 0 holds the pose
  float Speed() const { return m_speed; }

 private:
  std::shared_ptr<AnimatorController> m_controller;
  float m_speed = 1;
};
