#pragma once

#include "engine/interface/Canvas.h"

// Makes a background picture cover the screen, whatever the shapes of both.
class SizeBgInit : public Component {
 public:
  Ref<Rect> bg;
  Ref<Canvas> canvasScaler;

 protected:
  void Wake() override;
};
