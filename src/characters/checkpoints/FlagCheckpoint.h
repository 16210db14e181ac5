#pragma once

#include "engine/effects/Particles.h"
#include "engine/events/Event.h"
#include "engine/models/Figure.h"
#include "engine/sound/SoundClip.h"

// On the trigger of a checkpoint: its flag turns green when the player gets there.
class FlagCheckpoint : public Component {
 public:
  bool reached = false;
  Ref<Figure> m_flag;                // its cloth changes
  Ref<Particles> particle;           // may be missing
  SoundClip m_sound = "checkpoint";  // may be missing

  Event<> OnReached;

  void Activate();
  void Reset();  // for another run

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  Material& Cloth() const;
  Colour m_colour;  // before it was reached
};
