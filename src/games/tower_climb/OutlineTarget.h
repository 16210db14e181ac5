#pragma once

#include "engine/effects/Outline.h"
#include "engine/objects/Object.h"

// On a climber: shows that the worm is after him.
class OutlineTarget : public Component {
 public:
  Ref<Outline> OutlineComponent;
  Ref<Object> target;  // a sign over his head

  void SetHighlighted(bool on) const {
    if (OutlineComponent) OutlineComponent->Enable(on);
    if (target) target->SetActive(on);
  }
};
