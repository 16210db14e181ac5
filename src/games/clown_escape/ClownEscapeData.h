#pragma once

#include "engine/data/Asset.h"

struct ClownEscapeData {
  float clownSpeed = 4.5f;    // metres a second
  float clownNotices = 0.9f;  // seconds for which one sees him before he runs

  float speedBuff = 17, airBuff = 14;  // metres a second more, on the ground and in the air
  float jumpBuff = 4;                  // and upwards

  float ghostTrainSeconds = 7;
  float fallSeconds = 10;
  float lastTrainSeconds = 20.2f;
};
inline const Asset<ClownEscapeData> kClownEscape("clown_escape");
