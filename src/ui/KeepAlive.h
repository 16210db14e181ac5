#pragma once

#include "engine/objects/Object.h"

// Its object lives on when the scene changes.
class KeepAlive : public Component {
 protected:
  void Wake() override { object().KeepAcrossScenes(); }
};
