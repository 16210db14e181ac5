#pragma once

#include "core/GamePrefs.h"
#include "engine/objects/Object.h"

// In a scene that is no mini-game: what it keeps is apart from all that they keep. Others load in their Wake.
class OwnSaves : public Component {
 public:
  static constexpr int kPriority = -300;

  int m_scope = 100;  // from here on, another one for each scene

 protected:
  void Wake() override { GamePrefs::CurrentMinigame = m_scope; }
};
