#pragma once

#include "characters/bots/SimpleAIMovementComponent.h"
#include "gameplay/bots/ClimberAIBase.h"
#include "games/slide_climb/SlideWaypoints.h"

class AIPetDisplay;
class FloatSeat;

// Somebody who strolls between the shops, climbs the slide for a while and comes down on his ring, again and again.
class SlideAI : public ClimberAIBase {
 public:
  SlideAI() { m_gravity = 50; }

  Ref<SlideWaypoints> m_slideData;
  Ref<FloatSeat> m_swapper;
  Vec3 m_lane{0};  // from the middle of the slide

  void StartAI() override;
  void RestartAI() override { StartAI(); }

 protected:
  void Wake() override;

 private:
  Routine Live();
  Routine Stroll();
  Routine Visit(const std::vector<Vec3>& places, int& last);
  Routine Ride();

  SimpleAIMovementComponent m_movementComponent;
  Ref<AIPetDisplay> m_aiPets;
  RoutineHandle m_life;
};
// `lane`: metres from the middle, to the right of who looks up the slide.
SlideAI& AddSlider(const std::string& name, SlideWaypoints& slide, float lane);
