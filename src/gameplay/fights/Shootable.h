#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Component.h"

// Can be shot: on the object of a solid collider, or above it. What a hit does is up to those who listen.
class Shootable : public Component {
 public:
  Event<> OnShot;
};
