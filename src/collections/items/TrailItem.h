#pragma once

#include "collections/items/ShopItem.h"
#include "core/sound/SoundData.h"
#include "engine/graphics/Colour.h"

#include <vector>

// A trail that the player draws behind himself. With it he earns more.
struct TrailItem : ShopItem {
  double m_baseMultiplier = 1;
  int m_cupPrice = 0;
  Colour m_trailColor = Colours::White;
  Colour m_trailGrad = Colours::Clear;  // into which it fades
  std::string m_particle;               // an effect around him: its aura; none for plain ones
  SoundData m_soundData;                // of the keys under his feet, where there are some; none: the usual ones

  void Fields(const auto& visit) {
    ForEachField<ShopItem>(*this, visit);
    visit("multiplier", m_baseMultiplier);
    visit("cupPrice", m_cupPrice);
    visit("colour", m_trailColor);
    visit("fadesTo", m_trailGrad);
    visit("aura", m_particle);
    visit("keySounds", m_soundData.m_sounds);
  }
};
