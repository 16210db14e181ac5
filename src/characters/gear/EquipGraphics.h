#pragma once

#include "engine/animation/Animator.h"
#include "engine/models/Figure.h"

#include <vector>

// A clip of the character's animations that a gear replaces with its own while it is worn.
struct OverrideAnimInfo {
  std::string ClipName;
  std::string OverrideClip;
};

// What gears do to the look of a character: they hang on parts of its figure, and change how it holds itself.
class EquipGraphics {
 public:
  Ref<Figure> m_figure;
  AnimatorRef m_animator;

  void Init(Object& character);
  Object* BodyPart(NameId name) const { return m_figure ? m_figure->FindPart(name) : nullptr; }

  void ApplyOverrideAnims(const std::vector<OverrideAnimInfo>& clips, int layer);
  void ClearOverrideLayer(int layer) const { m_animator.SetLayerWeight(layer, 0); }

 private:
  std::shared_ptr<AnimatorController> m_ownClips;  // a copy of the figure's controller, made for the first such gear
};
