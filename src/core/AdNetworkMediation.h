#pragma once

#include "engine/objects/Component.h"

// Fetches and shows the advertisements that appear when the program is opened or come back to.
class AdNetworkMediation : public Component {
 public:
  static bool IsAppOpenAdLoaded() { return false; }
};
