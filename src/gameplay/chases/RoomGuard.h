#pragma once

#include "characters/Visitors.h"
#include "gameplay/bots/WalkingGiant.h"

// Is after whoever is in his room, in the order in which they came. Once nobody is there, he goes back to his post and
// looks where he looked before.
//
//   auto& clown = figure.With<RoomGuard>();  // beside a NavAgent
//   clown.room = tent.With<Visitors>();      // on its trigger; it says who counts
//
// What happens to whom he reaches is up to what he carries, or to a subclass.
class RoomGuard : public WalkingGiant {
 public:
  Ref<Visitors> room;
  float m_speed = 4.5f;
  bool teleportToInit = false;  // home at once, in place of walking there

  Object* Target() const { return m_target.Get(); }
  void ClearTargets() { Chase(nullptr); }  // lets all of them be until somebody comes anew
  void WarpHome();                         // the same, and is there at once

 protected:
  void Begin() override;
  void TurnedOff() override;
  virtual void Notice(Object& who) { Chase(&who); }  // who came while he was after nobody
  void Chase(Object* who);                           // none: goes home

 private:
  void Left(const Object& who);
  void HeadFor(Vec3 point);
  Routine ChaseRoutine();
  Routine ReturnRoutine();

  Ref<Object> m_target;
  RoutineHandle m_walk;
  Vec3 m_post{0};
  Quat m_postRotation = kNoRotation;
};
