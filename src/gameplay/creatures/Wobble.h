#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/maths/Random.h"

// Beside a creature's clip: it moves only while somebody can see that, and not in step with the others.
class Wobble : public Component {
 public:
  void SetNear(bool near) { Get<ClipPlayer>().Enable((m_near = near) && m_seen); }

 protected:
  void Wake() override { Get<ClipPlayer>().JumpTo(Random::Share()); }
  void BecameVisible() override { See(true); }
  void BecameInvisible() override { See(false); }

 private:
  void See(bool seen) { Get<ClipPlayer>().Enable((m_seen = seen) && m_near); }
  bool m_seen = true, m_near = true;
};
