#pragma once

#include "engine/objects/Component.h"

// Moves the player between the home screen and the mini-games.
class MiniGameLauncher : public Component {
 public:
  static inline Ref<MiniGameLauncher> Instance;
  static inline int CurrentMiniGameId = -1;  // -1 at home
};
