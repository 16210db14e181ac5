#pragma once

#include "engine/animation/Clip.h"

// What an animator plays: states with their clips, transitions, parameters and layers, described in
// assets/animations/NAME.json.
class AnimatorController {
 public:
  // The one that everybody shares. A fault in the file throws, with the place and the reason.
  static std::shared_ptr<AnimatorController> Named(const std::string& name);

  // The same states with clips that can be replaced, also while they play: every animator that uses the copy sees
  // it. An animator that changes between the two goes on where it is.
  std::shared_ptr<AnimatorController> Copy() const;
  void ReplaceClip(NameId clip, std::shared_ptr<const Clip> with);
  void ReplaceClip(NameId clip, const std::string& with) { ReplaceClip(clip, Clip::Named(with)); }

 private:
  std::string m_name;
};
