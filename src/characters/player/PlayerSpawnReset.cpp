#include "characters/player/PlayerSpawnReset.h"

#include "characters/player/ParkourJoystick.h"

void PlayerSpawnReset::Wake() {
  if (Instance) return Remove();
  Instance = *this;
}

void PlayerSpawnReset::TeleportPlayer(const Transform& target, bool faces, float yawOffset) {
  TeleportMotor(*PlayerMotor, target);
  if (ParkourJoystick::Instance) ParkourJoystick::Instance->ResetInput();
  if (!faces) return;
  PlayerMotor->SetRotation(Yaw(yawOffset) * LookRotation(Flat(target.Forward())));
  m_cam->Recenter();
}
