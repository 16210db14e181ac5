#pragma once

#include "engine/graphics/MeshRenderer.h"

// Lets the surface of a belt run.
class ConveyorVisual : public Component {
 public:
  float scrollSpeed = 0.5f;  // textures a second
  bool scrollX = true;       // else along the other side

 protected:
  void Begin() override {
    Get<MeshRenderer>().OwnMaterial().scroll = scrollX ? Vec2(scrollSpeed, 0) : Vec2(0, scrollSpeed);
  }
};
