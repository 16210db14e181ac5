#pragma once

#include "characters/Character.h"
#include "characters/player/PlayerStateSetup.h"
#include "games/base_stealing/CharacterStatus.h"

// Walks, climbs, flies a carpet and lies where a hit has thrown it.
class ThiefStateSetup : public PlayerStateSetup {
 protected:
  void AddTransitions() override;
};

// A character of this game, with all that can befall it. Whoever adds it also gives it a brain, then the
// ThiefStateSetup, a respawn and what hears of its hits.
Object& AddThief(std::string name, const CharacterSettings& settings, CharacterStatus& (*addStatus)(Object&));
template <std::derived_from<CharacterStatus> Status = CharacterStatus>
Object& AddThief(std::string name, const CharacterSettings& settings = {}) {
  return AddThief(std::move(name), settings, [](Object& thief) -> CharacterStatus& { return thief.With<Status>(); });
}
