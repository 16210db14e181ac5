#pragma once

#include "engine/data/Asset.h"

struct HouseEscapeData {
  float biteSeconds = 3;  // for which he eats in peace
  float introSeconds = 2;
  float auntSpeed = 3.5f;  // metres a second
  int toys = 12;           // to be shot
  float toyEvery = 1.5f;   // seconds
  int mostToys = 5;        // at a time
  float toySpeed = 3.5f;
  float liftSeconds = 4;
  float ropeSeconds = 7;
  float ferrySeconds = 4;
};
inline const Asset<HouseEscapeData> kHouseEscape("house_escape");
