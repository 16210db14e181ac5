#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"

// The swimming ring of a slider: around his waist while he walks and climbs, below him, with a wake, while he slides.
class FloatSeat : public Component {
 public:
  struct Settings {
    Ref<IStateChangeSource> slides;  // the state; none: whoever moves him says so
  };
  void Build(const Settings& settings);  // below his object, which has a figure

  void SetSitting(bool sitting);

 protected:
  void Wake() override;

 private:
  Ref<IStateChangeSource> m_slideState;
  Ref<Figure> m_floatie;
  Ref<Particles> m_particle;
  Ref<Transform> m_standingPos, m_sittingPos;
};
