/*
 * Gives a character the parts that dress it as the player, and has this done for each player that
 * PlayerRig builds.
 */
#include "collections/clothes/Dressing.h"

#include "characters/player/PlayerRig.h"
#include "collections/clothes/PlayerSkinAssigner.h"
#include "collections/clothes/PlayerWingAssigner.h"

void LetWearClothes(Object& character) {
  // Comes before the PlayerWingAssigner, which looks for a WingHolder on its object when it wakes.
  character.With<WingHolder>();
  character.With<PlayerSkinAssigner>();
  character.With<PlayerWingAssigner>();
  character.With<CollectionShopStateBinder>();
}

static const auto g_players = PlayerRig::OnBuilt.Add(LetWearClothes);
