#pragma once

#include "characters/Character.h"
#include "characters/bots/BotBrain.h"
#include "characters/moving/DeathStateInitializer.h"
#include "characters/player/PlinthPlayerStateSetup.h"
#include "engine/scenes/Scene.h"

// Gives a mind to a character of the game's own.
template <std::derived_from<BotState> First, std::derived_from<PlayerStateSetup> States = PlinthPlayerStateSetup>
First& PlayByItself(Object& character) {
  character.SetTag(kBotTag);
  character.With<PlinthBrain>();
  if constexpr (std::derived_from<States, DeathStateInitializer>) LetSlapsThrow(character);
  character.With<States>();
  auto& first = character.With<First>();
  character.With<BotBrain>().m_currentState = first;
  return first;
}

// Somebody who plays along. His brain begins with the state `First`, and `States` are the ways in which he moves:
//
//   AddBot<BotWanderZoneState>({.model = "cat", .at = {3, 0, 2}}).m_zone = lawn;
//   AddBot<CreatureHunt, DeathStateInitializer>({.model = "dino"});  // can be slapped, and dies
template <std::derived_from<BotState> First, std::derived_from<PlayerStateSetup> States = PlinthPlayerStateSetup>
First& AddBot(const CharacterSettings& settings = {}) {
  const Building building;
  return PlayByItself<First, States>(AddCharacter("Bot " + settings.model, settings));
}
