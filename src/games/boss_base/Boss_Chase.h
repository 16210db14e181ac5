#pragma once

#include "characters/Slappable.h"
#include "engine/models/Figure.h"
#include "gameplay/bots/WalkingGiant.h"

class Particles;

// The owner of a house. He follows visitors with his eyes. Who takes something has him at his heels, until he is home
// or has dropped it.
class Boss_Chase : public WalkingGiant {
 public:
  Ref<Figure> m_figure;
  Ref<Object> m_outcry;  // what is seen over his head when he notices it
  Ref<Object> m_nameTag;
  Ref<Object> m_alarm;      // instead, while he runs: tells the player how near he is, also from behind
  Ref<Particles> m_puff;    // in which he comes and goes
  Ref<Particles> m_stars;   // that his victim sees
  float m_voice = 0.5f;     // its pitch
  float m_startled = 1.2f;  // seconds until he runs
  Event<> OnBack;           // he stands where he belongs, and may look about again

  // Characters by their places in the ComponentRegistry.
  void ChaseTarget(int index);
  void StartRotate(int id);  // he turns to look at him, unless he has more urgent things to do
  void StopRotate(int id);

  void Stop();                           // whatever he does
  void ReturnTo(const Transform& home);  // at once
  void CallOff(const Transform& home);   // the chase: once he has calmed down, he is back
  bool Chases() const { return m_chase.Running(); }

 protected:
  void Wake() override;
  void TurnedOff() override { Stop(); }
  void LateFrame() override;

 private:
  Routine Chase();
  Routine Rotate();
  bool Reaches() const;
  void Stamp() const;
  void Vanish();
  void ShowAlarm(bool shown);
  void Look(float dt);

  Ref<Slappable> m_currentTarget;
  RoutineHandle m_chase;
  bool m_isAfter = false;           // him; once he has struck, he isn't
  Ref<const Transform> m_calledBy;  // his place at home; none: the chase is on
  Vec2 m_gaze{0};                   // degrees to the side and upwards
  Vec3 m_pupilsAt{0};
};
