/*
 * Passes a player's entering and leaving of the trigger box on to its listeners, with the zone
 * itself as argument, and ignores other colliders.
 */
#include "gameplay/creatures/TsunamiSpawnZone.h"

#include "characters/Character.h"

void TsunamiSpawnZone::Init() {
  m_box->OnEntered = [this](Collider& other) {
    if (other.HasTag(kPlayerTag)) PlayerEnterZone.Raise(*this);
  };
  m_box->OnLeft = [this](Collider& other) {
    if (other.HasTag(kPlayerTag)) PlayerExitZone.Raise(*this);
  };
}
