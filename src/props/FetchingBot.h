#pragma once

#include "characters/Character.h"
#include "gameplay/bots/CheckpointBotBrain.h"
#include "props/Creatures.h"

struct FetchingBotSettings {
  CharacterSettings character;
  Brainrot_BaseManager& home;
  Vec3 waitingLine{0};      // where it strolls, and sets out for the next creature
  Vec3 strollsIn{8, 1, 4};  // around that
  int capacity = 1;         // creatures that it carries at a time
};

// Somebody who plays along in a game with creatures: he can be slapped, dies, and comes back. Without a mind yet.
Object& AddBotBody(const CharacterSettings& settings);
CheckpointBotBrain& GiveBrain(Object& character, BotFetchState& fetch, BrainrotCarrier& carrier,
                              const FetchingBotSettings& settings);
// Home is where z is above 0: elsewhere nobody would survive a slap. The player is spared while he still learns.
void QuarrelAtHomeOnly(CheckpointBotBrain& brain);

// The same with all that CheckpointBotBrain needs. Its class says how it fetches:
//
//   AddFetchingBot<TB_GetBrainrotState>({.character = {.model = "cat", .at = ...}, .home = home, .waitingLine = ...});
template <std::derived_from<BotFetchState> Fetch, class Carrier = BrainrotCarrier>
CheckpointBotBrain& AddFetchingBot(const FetchingBotSettings& settings) {
  const Building building;
  Object& character = AddBotBody(settings.character);
  auto& carrier = AddCarrier<Carrier>(character, settings.home, settings.capacity);
  return GiveBrain(character, character.With<Fetch>(), carrier, settings);
}
