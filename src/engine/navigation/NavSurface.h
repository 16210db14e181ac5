#pragma once

#include "engine/navigation/NavArea.h"
#include "engine/objects/Component.h"

// What the scene's mesh makes of the solid colliders on this object and below it.
class NavSurface : public Component {
 public:
  NavArea m_area;
  bool m_ignored = false;  // as if they weren't there: for doors, lifts and whatever else tweens or scripts move
};
