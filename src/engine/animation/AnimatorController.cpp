#include "engine/animation/AnimatorController.h"

#include <map>

std::shared_ptr<AnimatorController> AnimatorController::Named(const std::string& name) {
  static std::map<std::string, std::shared_ptr<AnimatorController>> controllers;
  auto& controller = controllers[name];
  if (!controller) controller = std::make_shared<AnimatorController>();
  controller->m_name = name;
  return controller;
}

std::shared_ptr<AnimatorController> AnimatorController::Copy() const {
  return std::make_shared<AnimatorController>(*this);
}

void AnimatorController::ReplaceClip(NameId, std::shared_ptr<const Clip>) {}
