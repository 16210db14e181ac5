#pragma once

#include "engine/data/Asset.h"

struct SchoolEscapeData {
  float ropeSeconds = 6;
  float drinkFactor = 2;  // of his speed
  float speedZoneFactor = 2;
  float rivalSpeed = 13;  // metres a second, in his car
  float caretakerSpeed = 3.5f;
  float cookSpeed = 2.5f;
  int cookLossPerHit = 3;  // of 100
};
inline const Asset<SchoolEscapeData> kSchoolEscape("school_escape");
