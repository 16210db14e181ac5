#pragma once

#include "core/GamePrefs.h"
#include "engine/objects/Object.h"

// What this scene keeps is apart from what others keep, also when it is no mini-game or was started by itself. Others
// load in their Wake.
class OwnSaves : public Component {
 public:
  static constexpr int kPriority = -300;

  int m_scope = 100;  // the id of its mini-game; else from here on, another one for each scene

 protected:
  void Wake() override { GamePrefs::CurrentMinigame = m_scope; }
};
