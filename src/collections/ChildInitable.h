#pragma once

#include "engine/objects/Object.h"

// Something that is set up once, when everything in its scene is awake. Popups are by their UIController.
class ChildInitable {
 public:
  virtual ~ChildInitable() = default;
  virtual void Init() = 0;
};

// Sets up all of them on its object and below it, also what is hidden.
class ChildInitRunner : public Component {
 protected:
  void Begin() override {
    for (ChildInitable* child : object().FindAllBelow<ChildInitable>(Search::All)) child->Init();
  }
};
