#pragma once

#include "engine/effects/Particles.h"
#include "ui/popups/NoticePlate.h"

class BrainrotCarrier;

// What the lava means to the player: he hears and feels it rise, and is told where to go. When the field on which he
// stands is about to drown, a siren wails and a marker shows him the only dry place. Whoever burns does so with a hiss.
class Lava_Alarm : public Component {
 public:
  Ref<Object> m_marker;
  Ref<NoticePlate> m_banner;
  Ref<Particles> m_flames;

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  void TurnedOff() override;

 private:
  void Burn(const BrainrotCarrier& who);
  bool m_drowns = false, m_isDry = false;
};
