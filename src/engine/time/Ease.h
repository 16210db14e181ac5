#pragma once

#include <cstdint>

// How a value gets from its start to its end. In begins slowly, Out ends slowly, Back goes a little past the end.
enum class Ease : uint8_t {
  Linear,
  InQuad, OutQuad, InOutQuad,
  InCubic, OutCubic, InOutCubic,
  InQuart, OutQuart, InOutQuart,
  InSine, OutSine, InOutSine,
  InExpo, OutExpo, InOutExpo,
  InBack, OutBack, InOutBack,
  InElastic, OutElastic, InOutElastic,
  Count,
};

float Eased(Ease ease, float share);  // 0 gives 0, 1 gives 1
