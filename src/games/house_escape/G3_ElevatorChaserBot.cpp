/*
 * Lets a chaser follow the player between two floors by lift. Each chase tick compares their
 * floors by height: on the same one the base class hunts him, otherwise she walks to her floor's
 * seat point and the Ride routine takes over. Between stepping in and stepping out, m_rides makes
 * LateFrame pin her to the lift.
 */
#include "games/house_escape/G3_ElevatorChaserBot.h"

#include "core/sound/AudioManager.h"
#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

void G3_BotElevator::MoveTo(FloorLevel floor) {
  m_travel.Stop();
  m_travel = Tween(transform()).MoveTo(Stop(floor).Position()).For(duration).Ease(Ease::InOutSine);
}

void G3_BotElevator::ResetTo(FloorLevel floor) {
  m_travel.Stop();
  transform().SetPosition(Stop(floor).Position());
}

const Transform& G3_ElevatorChaserBot::Seat(FloorLevel floor) const {
  return floor == FloorLevel::Floor1 ? *seatPoint_Floor1 : *seatPoint_Floor2;
}

void G3_ElevatorChaserBot::ChaseTick() {
  // The exchange is reached only at that checkpoint and sets the flag in passing, so her fit comes
  // once.
  if (PlayerCheckpoint() == m_angryAt && !std::exchange(m_wasAngry, true)) return BecomeAngry();
  const FloorLevel mine = FloorOf(Position()), his = FloorOf(player->Position());
  if (mine == his) return ChaserBot::ChaseTick();
  constexpr float kThere = 0.8f;
  if (FlatDistance(Position(), Seat(mine).Position()) > kThere) return Hunt(Seat(mine).Position());
  SetState(BotChaseState::Riding);
  Start(Ride(his));
}

Routine G3_ElevatorChaserBot::Ride(FloorLevel to) {
  Stand();
  agent->Enable(false);
  elevator->MoveTo(FloorOf(Position()));  // in case it was left on the other floor
  while (!elevator->IsDone()) co_await NextFrame();
  constexpr float kStep = 0.6f;  // seconds, in and out
  co_await Tween(transform()).MoveTo(elevator->Position()).For(kStep);
  // Set only after the step in has ended, or LateFrame would snap her into the lift and override
  // the tween.
  m_rides = true;
  AudioManager::Play("lift");
  elevator->MoveTo(to);
  while (!elevator->IsDone()) co_await NextFrame();
  AudioManager::Play("lift-arrives");
  m_rides = false;
  co_await Tween(transform()).MoveTo(Seat(to).Position()).For(kStep);
  agent->Enable();
  SetState(BotChaseState::Chase);
}

void G3_ElevatorChaserBot::LateFrame() {
  if (!m_rides) return;
  transform().SetPosition(elevator->Position());
  transform().SetRotation(Seat(FloorLevel::Floor1).Rotation());
}

void G3_ElevatorChaserBot::TurnedOff() {
  ChaserBot::TurnedOff();
  m_rides = false;
}

// Sent home, she is out of her lift, and that waits for her below.
void G3_ElevatorChaserBot::ResetOnRespawn() {
  ChaserBot::ResetOnRespawn();
  // Her ride is cleared and the lift sent down only if she is within 0.1 of her start and no
  // longer riding.
  if (State() == BotChaseState::Riding || Distance(Position(), m_startPosition) > 0.1f) return;
  m_rides = false;
  StopTweens(*this);
  elevator->ResetTo(FloorLevel::Floor1);
}
