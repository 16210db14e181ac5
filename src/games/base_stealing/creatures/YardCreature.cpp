/*
 * Builds the template creature that a kind's pool copies: a trigger capsule, a wobbling model with
 * outline and glitter, and a stack of labels above it. Name and rarity are written here once,
 * since they belong to the kind. Mutation, profit and price stay blank until SetMutation fills
 * them for each creature.
 */
#include "games/base_stealing/creatures/YardCreature.h"

#include "engine/physics/CapsuleCollider.h"
#include "gameplay/creatures/Wobble.h"
#include "props/Labels.h"
#include "ui/CollectibleRarity_SO.h"

namespace {

struct RarityLook {
  const char* name;
  CollectibleRarityEnum like;
};
// Rows are indexed by Brainrot_Rarity and must keep its order: Ancient is 4 and takes the fifth
// row, with the colour of MYTHIC.
constexpr RarityLook kRarityLooks[] = {
    {"Common", CollectibleRarityEnum::COMMON},       {"Rare", CollectibleRarityEnum::RARE},
    {"Elite", CollectibleRarityEnum::EPIC},          {"Legendary", CollectibleRarityEnum::LEGENDARY},
    {"Ancient", CollectibleRarityEnum::MYTHIC},      {"<rainbow>Divine", CollectibleRarityEnum::DIVINE},
    {"<shake>Secret", CollectibleRarityEnum::SECRET}};

}  // namespace

BaseBrainrot& AddYardCreature(const Pilferix::Brainrot& kind, int id) {
  // This stays in force until the function returns, so it covers everything added below.
  const AsTemplate later;
  auto& creature = Add<BaseBrainrot>(kind.brainrotName);
  const Inside inside(creature);
  creature.object().SetTag(kBrainrotTag);
  creature.id = id;
  creature.brainrotRarity = kind.brainrotRarity;
  creature.price = kind.price;
  creature.profitMoney = kind.profitMoney;
  auto& touch = creature.With<CapsuleCollider>();
  touch.SetTrigger();
  touch.SetCapsule(0.4f, 1, {0, 0.5f, 0});

  auto& model = Add<Figure>("Model", {.model = kind.m_model});
  model.With<ClipPlayer>().Use("wobble");
  model.With<Wobble>();
  creature.m_figure = model;
  creature.m_outline = model.With<Outline>();
  creature.m_sparkling = Add<Particles>("Sparkling", {.effect = "glitter", .plays = true});
  // The labels follow the model's size: a mesh reaching up to 1.2 puts them at 1.9.
  const float height = model.GetMesh()->GetBounds().max.y;
  creature.statsBrainrot = AddLabels("Stats", {0, height + 0.7f, 0}, [&] {
    const RarityLook& look = kRarityLooks[static_cast<std::size_t>(kind.brainrotRarity)];
    creature.mutationText = AddLine(30);
    creature.nameText = AddLine(32);
    creature.nameText->SetText(kind.brainrotName);
    creature.rarityText = AddLine(26, CollectibleRarity_SO::Of(look.like).m_rarityColor);
    creature.rarityText->SetText(look.name);
    creature.profitText = AddLine(30, Colours::Lime);
    creature.priceText = AddLine(36, Colours::Yellow);
  });
  return creature;
}
