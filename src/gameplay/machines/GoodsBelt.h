#pragma once

#include "engine/objects/Object.h"

// A belt that brings one thing after another. What comes is drawn ahead, as numbers that a game gives a meaning: the
// first ones lie along the belt when it begins, the others follow at a fixed interval.
class GoodsBelt : public Component {
 public:
  Ref<Transform> startPos, endPos;
  int maxSpawned = 10;      // drawn at a time, and on the belt at first
  float timeFrequency = 2;  // seconds from one to the next
  float m_firstReach = 1;   // the share of the belt that the first ones cover

  std::vector<int> m_queue;  // who comes next

  Vec3 FillPosition(int place) const;  // of the first ones; 0 is the belt's start

  // From here to there at a constant speed, looking ahead.
  static TweenHandle Ride(Transform& thing, Vec3 from, Vec3 to, float speed, std::function<void()> arrived);

 protected:
  void Begin() override { Start(Run()); }
  virtual int DrawId() = 0;                             // -1: none
  virtual void Send(int id, Vec3 from, int place) = 0;  // `place`: among the first ones; -1: later
  virtual bool SendOther() { return false; }            // something else takes a turn

 private:
  void DrawQueue();
  int TakeNext();
  Routine Run();
};
