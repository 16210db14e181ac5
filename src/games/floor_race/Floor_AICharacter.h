#pragma once

#include "engine/motion/CharacterMotor.h"
#include "gameplay/bots/ClimberAIBase.h"
#include "games/floor_race/Floor_TreadMill.h"

class AIPetDisplay;

inline const Tag kRaceStartTag("race start"), kLavaTag("lava"), kWaveTag("wave");

// A rival: strolls on the terrace, trains, and races to the cup. When a flood is announced he runs for the nearest
// furniture, unless he doesn't notice.
class Floor_AICharacter : public ClimberAIBase, public MotionController {
 public:
  float m_turnSpeed = 10;
  Ref<Floor_TreadMill> treadMill;
  Ref<Particles> m_puff;  // where he disappears
  Event<> OnFinished;     // he has reached the cup

  void StartAI() override { BeginLife(false); }
  void RestartAI() override { ReturnToSafeZone(); }
  void Running();           // at once, whatever he does
  void ReturnToSafeZone();  // at once

  bool IsTraining() const { return isTraining; }
  bool IsRunning() const { return isRunning; }

 protected:
  void Wake() override;
  void Begin() override;
  void Frame() override;
  void TriggerEntered(Collider& other) override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 private:
  void BeginLife(bool races);
  Routine Live(bool races);
  Routine Stroll();
  Routine Training();
  Routine Race();
  Routine Hide();
  Routine GoTo(Vec3 point);  // there, unless he is warned
  void Stop();
  void StopTraining();
  void Appear(Vec3 point);
  void CheckStuck();

  Ref<CharacterMotor> m_motor;
  Ref<AIPetDisplay> m_pets;
  RoutineHandle m_life;
  Vec3 m_target{0};
  bool m_walks = false;
  bool isTraining = false, isRunning = false;
  bool m_hides = false;
  bool m_warned = false;
  Vec3 m_lastPosition{0};
  float m_stuckTimer = 0;
};

struct RacerSettings {
  std::string name;
  Vec3 at{0};
  float speed = 10;
};
Floor_AICharacter& AddRacer(const RacerSettings& settings);
