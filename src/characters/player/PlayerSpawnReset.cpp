/*
 * Places the player's motor elsewhere and, twice a second, looks whether he has fallen out of the
 * world. Begin notes where he started, LookForHim keeps the height of his last footing, and IsLost
 * compares his feet with it. PlayerMotor and m_cam must be set before Begin or a teleport uses
 * them.
 */
#include "characters/player/PlayerSpawnReset.h"

#include "characters/player/ParkourJoystick.h"
#include "engine/physics/Collider.h"
#include "engine/scenes/Scene.h"

namespace {

constexpr float kLostBelow = 20;

bool IsBelow(const Collider& collider, Vec3 feet) {
  const Bounds bounds = collider.WorldBounds();
  // Bounds only, not the real shape. Characters don't count as something to land on.
  return bounds.min.y < feet.y && bounds.min.x <= feet.x && feet.x <= bounds.max.x && bounds.min.z <= feet.z &&
         feet.z <= bounds.max.z && !collider.object().FindInParents<CharacterMotor>();
}

}  // namespace

void PlayerSpawnReset::Wake() {
  // The first one stays the Instance; a later one takes itself away.
  if (Instance) return Remove();
  Instance = *this;
}

void PlayerSpawnReset::TeleportPlayer(const Transform& target, bool faces, float yawOffset) {
  TeleportMotor(*PlayerMotor, target);
  if (ParkourJoystick::Instance) ParkourJoystick::Instance->ResetInput();
  if (!faces) return;
  // Flat drops the target's tilt, so he stands upright.
  PlayerMotor->SetRotation(Yaw(yawOffset) * LookRotation(Flat(target.Forward())));
  m_cam->Recenter();
}

void PlayerSpawnReset::TeleportPlayer(Vec3 position, Quat rotation) {
  PlayerMotor->SetBaseVelocity(kZero);
  PlayerMotor->Place(position, rotation);
  if (ParkourJoystick::Instance) ParkourJoystick::Instance->ResetInput();
  m_cam->Recenter();
}

// --- Who has left the world ---

void PlayerSpawnReset::Begin() {
  constexpr float kLooksEvery = 0.5f;
  m_firstPosition = PlayerMotor->Position();
  m_firstRotation = PlayerMotor->Rotation();
  m_stoodAt = m_firstPosition.y;
  Every(kLooksEvery, &PlayerSpawnReset::LookForHim);
}

void PlayerSpawnReset::LookForHim() {
  if (!PlayerMotor || !PlayerMotor->Enabled()) return;
  // Follows him while he is grounded, so a long walk downhill never adds up to a fall.
  if (PlayerMotor->Ground().any) m_stoodAt = PlayerMotor->Position().y;
  if (!IsLost()) return;
  m_bringBack ? m_bringBack() : TeleportPlayer(m_firstPosition, m_firstRotation);
  m_stoodAt = PlayerMotor->Position().y;  // who isn't back yet, may fall on before it is asked for again
}

// Water and lava count as something below him: what happens there is theirs to say.
bool PlayerSpawnReset::IsLost() const {
  const Vec3 feet = PlayerMotor->Position();
  // Last footing at height 5: he is looked at below -15. The cheap test of height comes first and
  // mostly spares the search through all colliders.
  return feet.y < m_stoodAt - kLostBelow &&
         std::ranges::none_of(FindAllInScene<Collider>(), [feet](const Collider* c) { return IsBelow(*c, feet); });
}
