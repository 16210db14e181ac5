/*
 * Keeps one rider at a time in m_rider. Take switches his motor off and puts him on the seat, and
 * LateFrame puts him there again each frame. LetGo undoes what Take did, whether the ride calls
 * it, he dies, he is returned to a checkpoint or the seat is turned off. It empties m_rider first,
 * so a second call does nothing.
 */
#include "gameplay/rides/Seat.h"

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/checkpoints/ReturnNotifier.h"
#include "characters/moving/WalkingState.h"

namespace {

constexpr int kShown = 20, kHidden = -1;

bool IsDead(const Object& who) {
  const auto* flag = who.Find<KillableFlag>();
  return flag && flag->IsDead;
}

void SetRides(Object& who, bool rides, NameId pose) {
  for (WalkingState* state : who.FindAll<WalkingState>())
    state->CanMove = !rides;  // else a tap now is a leap at the end
  if (auto* animator = who.FindBelow<Animator>(Search::All)) animator->Set(pose, rides);
}

}  // namespace

bool Seat::Take(Object& who) {
  if (m_rider || IsDead(who)) return false;
  m_rider = who;
  who.Get<CharacterMotor>().Enable(false);
  SetRides(who, true, m_pose);
  if (auto* dies = who.Find<Parkour_DeathEvent>()) {
    // The old values are kept, not just set to true afterwards: who had one of these deaths off
    // before the ride has it off after it, too.
    m_diedOfFalls = std::exchange(dies->FallDeath, false);
    m_diedStuck = std::exchange(dies->StuckDeath, false);
  }
  if (auto* returns = who.Find<ReturnNotifier>()) returns->OnReturning.Add(*this, &Seat::LetGo);
  if (m_camera) m_camera->SetPriority(kShown);
  Carry(who);
  OnTaken.Raise(who);
  return true;
}

void Seat::Carry(Object& who) const {
  const Transform& place = m_place ? *m_place : transform();
  who.transform().Place(place.Position(), place.Rotation());
}

void Seat::LetGo() {
  if (!m_rider) return;
  Object& who = *std::exchange(m_rider, nullptr);
  SetRides(who, false, m_pose);
  if (auto* dies = who.Find<Parkour_DeathEvent>()) {
    dies->FallDeath = m_diedOfFalls;
    dies->StuckDeath = m_diedStuck;
    // What the stuck check has gathered during the ride must not count once it is on again.
    dies->m_stuck.ResetCheck();
  }
  if (auto* returns = who.Find<ReturnNotifier>()) returns->OnReturning.Remove(*this);
  auto& motor = who.Get<CharacterMotor>();
  // The motor goes on from where the ride has brought him. Only the yaw is kept, so a tilted seat
  // doesn't leave him tilted.
  motor.Place(who.Position(), Yaw(who.transform().EulerAngles().y));
  motor.SetBaseVelocity(kZero);  // he still has that from before the ride
  motor.ForceUnground();
  if (!IsDead(who)) motor.Enable();  // his death has switched it off, and on again later
  if (m_camera) m_camera->SetPriority(kHidden);
  OnLeft.Raise(who);
}

void Seat::LateFrame() {
  if (!m_rider) return;
  IsDead(*m_rider) ? LetGo() : Carry(*m_rider);
}
