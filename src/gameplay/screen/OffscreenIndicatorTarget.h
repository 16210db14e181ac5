#pragma once

#include "ui/markers/TargetIndicator.h"

// A marker that is one untinted object, in view and at the screen's edge: for one with a picture of its own.
class OffscreenIndicatorTarget : public TargetIndicator {
 protected:
  void Wake() override {
    objectPart.onScreen.object = nullptr;
    objectPart.onScreen.sprite = {};
    for (IndicatorLook* look : {&objectPart.onScreen, &objectPart.offScreen})
      look->colour = Colours::White.WithAlpha(look->colour.a);
    TargetIndicator::Wake();
  }
};
