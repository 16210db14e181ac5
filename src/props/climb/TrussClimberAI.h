#pragma once

#include "gameplay/bots/ClimberAIBase.h"

class AIPetDisplay;

// A rival who strolls about, climbs what he comes to, to its top, and falls down again: without a motor, so that he
// passes through everything. Any trigger makes him climb, so there is only one where he strolls.
class TrussClimberAI : public ClimberAIBase {
 public:
  TrussClimberAI() { m_gravity = 20; }

  Ref<Collider> m_trussCollider;
  float m_turnSpeed = 10;
  float m_highest = 2170;  // metres

  void StartAI() override;
  void RestartAI() override;

 protected:
  void Wake() override;
  void Frame() override;
  void TriggerEntered(Collider& other) override;

 private:
  Routine Wander();
  Routine Climb();
  void Fall(float dt);

  Ref<AIPetDisplay> m_aiPets;
  RoutineHandle m_life;
};

// Somebody without a motor, with his name and pets, for a mind of any kind.
Object& AddRivalBody(const std::string& name, Vec3 at, std::shared_ptr<AnimatorController> moves);

struct TrussClimberSettings {
  std::string name;
  Ref<SphereZone> strollsIn;
  Ref<Collider> truss;           // with a trigger around its foot
  const char* climbs = "climb";  // the clip
};
TrussClimberAI& AddTrussClimber(const TrussClimberSettings& settings);
