#pragma once

#include "engine/effects/Particles.h"
#include "engine/graphics/MeshRenderer.h"
#include "games/school_training/School_BaseTraining.h"

// Who runs on it can run longer. What flies off it shows how fast he is.
class School_Treadmill : public School_BaseTraining {
 public:
  Ref<MeshRenderer> treadmillMainRenderer;
  Ref<Particles> treadmillParticle;

  void Build(const Settings& settings);

 protected:
  void Move(bool moves, int tier) override;
};
