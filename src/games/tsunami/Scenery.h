#pragma once

#include "games/tsunami/Strips.h"

// What stands beside a way out, on both of its banks.
struct Banks {
  struct Thing {
    const char* model;
    float size;  // on average
    int count;   // on each side
  };
  Colour ground;
  float height = 0;  // of the ground there, above the strips
  std::vector<Thing> things;
};
void AddBanks(const Strips& strips, const Banks& banks);

// The same all around home.
void AddBackground(Colour ground, const std::vector<Banks::Thing>& things);
