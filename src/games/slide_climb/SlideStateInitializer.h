#pragma once

#include "gameplay/climbing/ClimberStateSetup.h"
#include "games/slide_climb/SlideWaypoints.h"

// Walks, climbs the slide and comes down on it. The zones at its ends and a button ask for it; whoever slides doesn't
// hear them.
class SlideStateInitializer : public ClimberStateSetup {
 public:
  Ref<SlideWaypoints> m_slideData;

  void StartClimb(Vec3 from, float multiplier);  // from a lane's own place
  void StartSlide();

 protected:
  void AddTransitions() override;

 private:
  bool BeginsClimb();
  bool BeginsSlide();
  bool IsElsewhere() const;  // than on the slide: somebody has put him there

  Vec3 m_startClimb{0};
  float m_climbMultiplier = 1;
  bool m_climbs = false, m_slides = false;  // asked for
};

// At a lane's foot: whoever looks up the slide there climbs it.
class ClimbStartZone : public Component {
 public:
  float m_multi = 1;

 protected:
  void TriggerStays(Collider& other) override;
};

// At its top: whoever comes there slides.
class SlideStartZone : public Component {
 protected:
  void TriggerEntered(Collider& other) override;
};
