#pragma once

#include "characters/bots/Bot.h"
#include "gameplay/bots/CheckpointBotBrain.h"
#include "props/creatures/Creatures.h"

struct FetchingBotSettings {
  CharacterSettings character;
  Brainrot_BaseManager& home;
  Vec3 waitingLine{0};      // where it strolls, and sets out for the next creature
  Vec3 strollsIn{8, 1, 4};  // around that
  int capacity = 1;         // creatures that it carries at a time
};

CheckpointBotBrain& GiveBrain(BotFetchState& fetch, BrainrotCarrier& carrier, const FetchingBotSettings& settings);
// He lives on the ground, and runs straight on: he would end under a ceiling, on a ladder that stood in his way.
void LetIgnoreLadders(Object& bot);
// Home is where z is above 0: elsewhere nobody would survive a slap. The player is spared while he still learns.
void QuarrelAtHomeOnly(CheckpointBotBrain& brain);

// Somebody who plays along in a game with creatures: he can be slapped, dies, and comes back. Its class says how it
// fetches:
//
//   AddFetchingBot<TB_GetBrainrotState>({.character = {.model = "cat", .at = ...}, .home = home, .waitingLine = ...});
template <std::derived_from<BotFetchState> Fetch, class Carrier = BrainrotCarrier>
CheckpointBotBrain& AddFetchingBot(const FetchingBotSettings& settings) {
  const Building building;
  auto& fetch = AddBot<Fetch, DeathStateInitializer>(settings.character);
  return GiveBrain(fetch, AddCarrier<Carrier>(fetch.object(), settings.home, settings.capacity), settings);
}
