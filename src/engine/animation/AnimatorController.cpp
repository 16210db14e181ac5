/*
 * Finds parameters and clips by their place in the shared plan, which is also the index of an
 * animator's value or of this controller's own clip.
 */
#include "engine/animation/AnimatorController.h"

int AnimatorController::FindParameter(NameId name) const {
  const auto found = std::ranges::find(m_plan->parameters, name, &Parameter::name);
  return found == m_plan->parameters.end() ? -1 : static_cast<int>(found - m_plan->parameters.begin());
}

void AnimatorController::ReplaceClip(NameId clip, std::shared_ptr<const Clip> with) {
  const auto found = std::ranges::find(m_plan->clips, clip);
  // An unknown name or a null clip changes nothing.
  if (found != m_plan->clips.end() && with) m_clips[found - m_plan->clips.begin()] = std::move(with);
}
