#pragma once

#include "engine/data/Asset.h"
#include "engine/graphics/Colour.h"
#include "gameplay/waves/GTS_Tsunami.h"

// A field of the lawn. The lawn runs out towards smaller z; field i gives creatures of tier i.
struct KickBlockZone {
  std::string name;
  float m_zPos = 0;               // its far edge
  int64_t m_maxKickStrength = 0;  // the greatest kick that still lands in it
  GTS_TsunamiType m_tsunamiType = GTS_TsunamiType::_normal;
  float m_tsunamiSpeed = 5;  // metres a second
  Colour ground;
  Colour m_trailColor;
  std::string block;  // the model that a block becomes above it

  static constexpr float kStart = 0;               // the line from which the first one begins
  static const std::vector<KickBlockZone>& All();  // from there outwards

  static int Resolve(int64_t kick);  // the field in which a kick ends: the last one, if it is greater than all
  static float LandingZ(int zone, int64_t kick);  // where in that
};
