#pragma once

#include "engine/objects/Component.h"

// Keeps its object turned towards the eye. Its +z points there, so what is to be read hangs in a child that is
// turned by 180 degrees.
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
  void LateFrame() override { Face(transform(), m_way); }
};
