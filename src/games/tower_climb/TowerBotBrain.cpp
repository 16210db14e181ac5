/*
 * Wires a bot's states together and puts it back at waypoints. It climbs until it is alerted and
 * the worm threatens it, flees to a hollow, waits there and climbs on; if the alarm ends on the
 * way down, it climbs at once. Death leads from each of these to DoNothing, and coming alive back
 * to climbing.
 */
#include "games/tower_climb/TowerBotBrain.h"

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "gameplay/CourseHub.h"

void TowerBotBrain::Wake() {
  Climb->m_currentWaypoint = StartWaypoint;
  const auto isDead = [this] { return DeathToggler->IsDead; };
  const struct {
    BotState &from, &to;
    std::function<bool()> when;
  } ways[] = {
      {*Climb, *DoNothing, isDead},
      {*Flee, *DoNothing, isDead},
      {*WaitSZ, *DoNothing, isDead},
      {*DoNothing, *Climb, std::not_fn(isDead)},
      {*Climb, *Flee, [this] { return Perception->IsAlerted() && Perception->IsThreatened(); }},
      {*Flee, *WaitSZ, [this] { return Flee->HasReachedSafeZone(); }},
      {*Flee, *Climb, [this] { return !Perception->IsAlerted(); }},
      {*WaitSZ, *Climb, [this] { return WaitSZ->CanLeave(); }},
  };
  for (const auto& way : ways) StateController->AddTransition(way.from, way.to, way.when);
}

void TowerBotBrain::Begin() { Every(1, &TowerBotBrain::LookWhetherItFell); }

void TowerBotBrain::GoTo(WaypointNode& waypoint) {
  // The hollow's place is given back first, and Climb has its new waypoint before the controller
  // changes to it.
  Flee->LeaveSafeZone();
  Flee->m_currentWaypoint = nullptr;
  Climb->SetWaypoint(waypoint);
  StateController->ChangeState(*Climb);
  auto& motor = Get<CharacterMotor>();
  motor.SetBaseVelocity(kZero);
  motor.SetPosition(waypoint.Position() + m_aside);
}

void TowerBotBrain::Apply(const CheckpointInfo& info) {
  constexpr float kNear = 25;
  const auto& hub = CourseHub::Instance;
  const bool near = hub && Distance(hub->cpManager->m_player->Position(), Position()) < kNear;
  if (info.waypoint && (DeathToggler->IsDead || !near)) GoTo(*info.waypoint);
}

// Thrown off the tower, it would run below its way for ever.
void TowerBotBrain::LookWhetherItFell() {
  // With the next waypoint at height 20, a climbing bot dies at 15 but not at 17. Steps between
  // waypoints have to stay below this.
  constexpr float kTooHigh = 4;
  const Ref<WaypointNode>& next = Climb->m_currentWaypoint;
  if (StateController->m_currentState == Climb && next && next->Position().y > Position().y + kTooHigh)
    Get<Parkour_DeathEvent>().Kill();
}
