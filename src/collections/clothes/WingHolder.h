#pragma once

#include "collections/items/WingDisplayData.h"
#include "engine/events/Event.h"
#include "engine/models/Figure.h"

// On a character: the wings on his back. They make him climb faster, if he is one who climbs, seen or not.
class WingHolder : public Component {
 public:
  Ref<Figure> m_body;  // none: the first figure below
  Event<> OnWingAssigned;

  void Wear(const WingDisplayData* wings, bool seen = true);  // none: takes them off

 private:
  Ref<Figure> m_wings;
};
