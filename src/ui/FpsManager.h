#pragma once

#include "engine/interface/Text.h"

// Holds the frame rate to a limit, and shows it on request.
class FpsManager : public Component {
 public:
  bool limitFPS = false;
  int targetFPS = 60;
  bool showFPS = false;
  Ref<Text> fpsCounter;
  int currentFps = 0;

 protected:
  void Begin() override;

 private:
  Routine ShowFps();
};
