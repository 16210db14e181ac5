/*
 * Fills cabinets with all creatures, each with its name in the colour of its rarity, and then one
 * more with the finishes. The creature list decides how many cabinets there are. Two scenes show
 * the creatures alone and the bosses in two rows.
 */
#include "scenes/GalleryCreatures.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/creatures/BrainrotVisual.h"
#include "scenes/Cabinet.h"

namespace {

// Five shelves of three.
constexpr std::size_t kInCabinet = 15;

void AddLabel(Vec3 at, const std::string& text, Colour colour) {
  // In front of the shelf's edge: the shelf reaches to z -0.9, and its middle is 0.1 below the
  // place.
  Add<WorldCanvas>("Name", {.at = at + Vec3(0, -0.1f, -0.95f), .size = {170, 20}},
                   [&] { Add<Text>({.at = At::Fill(), .text = text, .textSize = 17, .colour = colour}); });
}

Figure& AddExhibit(Vec3 at, const Creature& creature, float turn) {
  Figure& figure = Add<Figure>(creature.name, {.model = "creatures/" + creature.model, .at = at, .turn = {0, turn, 0}});
  // Starts each at another moment, so that neighbours don't wobble in step: a place at x 1.8 and y
  // 2.15 starts at about 1.91. The 1 keeps the leftmost, at x -1.8, above zero.
  figure.With<ClipPlayer>().Use("wobble").JumpTo(at.x * 0.3f + at.y * 0.17f + 1);
  return figure;
}

void AddFinishes(Vec3 at) {
  Cabinet cabinet(at);
  for (const MutationAndChance& entry : Mutation_DataPoolSO().DataList) {
    const Vec3 place = cabinet.Next();
    // The same creature each time, so that only the finish differs. The list must hold at least
    // two.
    AddExhibit(place, Creature::All()[1], 160).Values().Set(Property::Finish, entry.MutationSO->finish);
    AddLabel(place, entry.MutationSO->MutationName, entry.MutationSO->Color);
  }
}

}  // namespace

void AddCreatureGallery(Vec3 at) {
  const std::vector<Creature>& creatures = Creature::All();
  // The inner loop moves i on, so this one only moves the place: 40 creatures make cabinets of 15,
  // 15 and 10. Afterwards at is the free place next to the last, where the finishes go.
  for (std::size_t i = 0; i < creatures.size(); at += kRight * Cabinet::kWidth) {
    Cabinet cabinet(at);
    for (const std::size_t end = std::min(i + kInCabinet, creatures.size()); i < end; ++i) {
      const Vec3 place = cabinet.Next();
      AddExhibit(place, creatures[i], i % 2 ? 200 : 160);
      AddLabel(place, creatures[i].name, CollectibleRarity_SO::Of(creatures[i].tier).m_rarityColor);
    }
  }
  AddFinishes(at);
}

SCENE(gallery_creatures) {
  Add<Camera>("Camera");
  // Opposite the third of five cabinets, which is the middle of the row.
  Add<FixedRig>("View", {.at = {Cabinet::kWidth * 2, 5.3f, -34}}).m_fieldOfView = 50;
  AddCreatureGallery(kZero);
}

// Those of one family stand side by side.
SCENE(gallery_bosses) {
  constexpr const char* kBosses[] = {"pickle", "crumpet", "soggy", "fungus", "volt", "krunch", "granny"};
  Add<Camera>("Camera");
  Add<FixedRig>("View", {.at = {0, 2.6f, -16}}).m_fieldOfView = 50;
  // Four above, from x -5.1 to 5.1, and three below at -3.4, 0 and 3.4, so both rows are centred.
  for (int i = 0; i < 7; ++i)
    Add<Figure>("Boss", {.model = std::string("bosses/") + kBosses[i],
                         .at = {3.4f * static_cast<float>(i % 4) - (i < 4 ? 5.1f : 3.4f), i < 4 ? 3.4f : -2.2f, 0},
                         .turn = {0, i % 2 ? 200.0f : 160.0f, 0}})
        .With<Animator>()
        .Use("character");
}
