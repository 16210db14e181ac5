/*
 * Adapts the fetching bot to lava by answering its questions about safety, refuge and flight from
 * the state of Lava_LavaController. Two corrections follow the inherited behaviour, so the
 * inherited call has to come first: OnTick stops a flight that would end in a river, and
 * UpdateJumpInput takes back jumps from rocks.
 */
#include "games/rising_lava/Lava_BotAI.h"

#include "games/rising_lava/LavaLand.h"
#include "games/rising_lava/Lava_BrainrotController.h"
#include "games/rising_lava/Lava_LavaController.h"
#include "games/rising_lava/RockFlight.h"

using namespace lava_land;

void Lava_BotAI::Wake() {
  m_farthest = kFieldCount - 1;
  m_restsOnWay = true;
}

void Lava_BotAI::OnTick(float dt) {
  BotZoneFetchState::OnTick(dt);
  if (FliesIntoRiver()) SetMoveDirection(kZero);
}

// Over a rock that stood in its way, say.
bool Lava_BotAI::FliesIntoRiver() const {
  const CharacterMotor& motor = *m_blackboard->Motor;
  const Vec3 at = motor.Position();
  // Over a river it is too late: stopping there would drop it in. A good leap passes as well,
  // since its landing point is on land.
  if (motor.Ground().any || at.y < 0 || Ashore(at) != at) return false;
  const Vec3 lands = ComesDownAt(motor);
  return Ashore(lands) != lands;
}

// Over rivers and onto rocks. From a rock it just runs: a jump would carry it into the next river.
void Lava_BotAI::UpdateJumpInput() {
  constexpr float kAboveGround = 1;
  BotZoneFetchState::UpdateJumpInput();
  const CharacterMotor& motor = *m_blackboard->Motor;
  // Against a wall the jump is kept, so it can still climb.
  if (!motor.Walled() && motor.Position().y > kAboveGround) m_brain->m_inputHolder->JumpPressed = false;
}

bool Lava_BotAI::IsSafe() const {
  const Lava_LavaController& lava = *Lava_LavaController::Instance;
  // Without the check for a negative zone, the way home could be mistaken for a flooded field.
  return !lava.IsTideComing() && !lava.IsLavaUp() && (NextZone() < 0 || lava.FloodedZone() != NextZone());
}

bool Lava_BotAI::HasToFlee() const {
  const Lava_LavaController& lava = *Lava_LavaController::Instance;
  // Once the lava is up, running is no use.
  return lava.FloodedZone() == CurrentZone() && !lava.IsLavaUp();
}

Vec3 Lava_BotAI::SafePlace(int zone) const {
  return zone < 0 ? m_waitingLine->Position() : Lava_BrainrotController::Zone(zone).GetRandomSpawnPoint();
}
