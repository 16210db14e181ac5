#pragma once

#include "collections/widgets/GainBar.h"

class Floor_SpeedTrainingController;

// The player's trained speed: how much he has, his level, and how much of it is done.
class Floor_ResourceReceiveEffect : public GainBar {
 public:
  Ref<Text> levelText;

  void Build();
  void ShowLevel(const Floor_SpeedTrainingController& progress);  // at once
};
