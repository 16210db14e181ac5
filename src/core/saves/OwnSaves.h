#pragma once

#include "core/saves/GamePrefs.h"
#include "engine/objects/Object.h"

// What this scene keeps is apart from what others keep, although it isn't in the catalogue of mini-games: for galleries
// and places to try things. Others load in their Wake.
class OwnSaves : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Place;

  int m_scope = 100;  // from here on, another one for each scene

 protected:
  void Wake() override { GamePrefs::CurrentMinigame = m_scope; }
};
