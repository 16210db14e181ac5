#pragma once

#include "engine/physics/Collider.h"
#include "engine/sound/SoundClip.h"

// What kills the player, and bots where no shield would hold it off. On a trigger with one of the killing tags.
class School_HazardTrigger : public Component {
 public:
  SoundClip m_sound;  // of the player's end in it; may be missing

 protected:
  void TriggerEntered(Collider& other) override;
};
