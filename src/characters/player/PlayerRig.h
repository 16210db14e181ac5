#pragma once

#include "characters/Character.h"
#include "characters/player/Joystick.h"
#include "characters/player/PlayerSpawnReset.h"
#include "characters/player/PlayerStateSwitcher.h"
#include "characters/player/PlayerView.h"
#include "engine/events/Event.h"

// The player's character with all that steers and shows it: keys, a stick where the finger lands, a jump button, and
// a view that is turned by drags. Who falls out of the world is brought back to where he began, or as
// `returns.m_bringBack` says.
struct PlayerRig {
  static inline constinit Event<Object&> OnBuilt;  // for what lies above: it adds his clothes

  Object& character;
  PlayerView& view;
  Joystick& stick;
  PlayerSpawnReset& returns;

  // Elsewhere at once, at rest and looking ahead.
  void Teleport(Vec3 position, float yaw) const { returns.TeleportPlayer(position, Yaw(yaw)); }
};

PlayerRig AddPlayerWithoutStates(const CharacterSettings& settings);
PlayerRig SteerByPlayer(Object& character, float yaw);  // for games with characters of their own; these get a brain

template <std::derived_from<PlayerStateSetup> States = PlayerStateSwitcher>
PlayerRig AddPlayer(const CharacterSettings& settings = {}) {
  const Building building;
  const PlayerRig player = AddPlayerWithoutStates(settings);
  player.character.With<States>();
  return player;
}
