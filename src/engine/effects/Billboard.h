#pragma once

#include "engine/objects/Component.h"

// Keeps its object turned towards the eye. A picture or a canvas on the object itself can be read from there; of
// anything else it is the front, +z, that points there.
class Billboard : public Component {
 public:
  enum class Way {
    LikeThePicture,  // flat on the screen
    ToTheEye,
    Upright,  // to the eye, around the vertical axis alone
  };
  static void Face(Transform& transform, Way way);

  Way m_way = Way::LikeThePicture;

 protected:
  void LateFrame() override;
};
