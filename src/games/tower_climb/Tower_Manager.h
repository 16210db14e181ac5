#pragma once

#include "engine/effects/Particles.h"
#include "gameplay/CourseHub.h"

// The tower's hub: what happens on it whoever it happens to.
class Tower_Manager : public CourseHub {
 public:
  Ref<Particles> boomParticle;

  void PlayBoomAt(Vec3 point) const { boomParticle->PlayAt(point); }

 protected:
  void OnPlayerDied() override;
  void OnPlayerRespawned() override;
};
