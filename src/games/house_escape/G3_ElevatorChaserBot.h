#pragma once

#include "gameplay/chases/ChaserBot.h"

enum class FloorLevel { Floor1, Floor2 };

// A lift for one, which goes wherever it is sent.
class G3_BotElevator : public Component {
 public:
  float duration = 3;
  Ref<Transform> floor1Transform, floor2Transform;

  void MoveTo(FloorLevel floor);
  void ResetTo(FloorLevel floor);  // is there at once
  bool IsDone() const { return !m_travel.Running(); }

 private:
  const Transform& Stop(FloorLevel floor) const {
    return floor == FloorLevel::Floor1 ? *floor1Transform : *floor2Transform;
  }
  TweenHandle m_travel;
};

// Hunts him on two floors. Stairs are beneath her: when he is on the other one she walks to her lift and takes that.
class G3_ElevatorChaserBot : public ChaserBot {
 public:
  Ref<G3_BotElevator> elevator;
  Ref<Transform> seatPoint_Floor1, seatPoint_Floor2;  // where she gets in and out
  float m_betweenFloors = 2.5f;                       // the height that parts them
  int m_angryAt = 2;                                  // the checkpoint at which she stops once to show what she thinks

 protected:
  void ChaseTick() override;
  void LateFrame() override;
  void TurnedOff() override;
  void ResetOnRespawn() override;

 private:
  FloorLevel FloorOf(Vec3 at) const { return at.y < m_betweenFloors ? FloorLevel::Floor1 : FloorLevel::Floor2; }
  const Transform& Seat(FloorLevel floor) const;
  Routine Ride(FloorLevel to);

  bool m_wasAngry = false;
  bool m_rides = false;
};
