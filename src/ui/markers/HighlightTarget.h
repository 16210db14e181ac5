#pragma once

#include "engine/effects/Outline.h"
#include "engine/objects/Object.h"

// Points a highlight at things: what is meant, what comes next.
class HighlightTarget : public Component {
 public:
  Ref<Outline> highlightEffect;  // none: that of its own object, added if need be
  Ref<Transform> initialTarget;

  void SetTarget(const Transform& target);
  void SetTargetObject(const Object* object) {
    if (object) SetTarget(object->transform());
  }
  void SetTargetWithRenderers(std::vector<Ref<MeshRenderer>> renderers);

 protected:
  void Begin() override {
    if (initialTarget) SetTarget(*initialTarget);
  }

 private:
  Outline& Effect();
};
