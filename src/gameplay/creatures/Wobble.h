#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/maths/Random.h"

// Beside a creature's clip: it moves only while somebody can see it, and not in step with the others.
class Wobble : public Component {
 protected:
  void Wake() override { Get<ClipPlayer>().JumpTo(Random::Share()); }
  void TurnedOn() override { Get<ClipPlayer>().Enable(false); }  // until it is seen
  void BecameVisible() override { Get<ClipPlayer>().Enable(); }
  void BecameInvisible() override { Get<ClipPlayer>().Enable(false); }
};
