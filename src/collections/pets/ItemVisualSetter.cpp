/*
 * Dresses one model as a given pet: Build makes the figure and its sparkles, and Apply can then be
 * called again for each new pet. The trail isn't made here; AddPets sets it.
 */
#include "collections/pets/ItemVisualSetter.h"

#include "collections/items/SO_Rarity.h"
#include "engine/animation/ClipPlayer.h"

namespace {
constexpr int kSparklesFrom = 3;  // of the rarities
}

void ItemVisualSetter::Build() {
  m_figure = Add<Figure>("Model", {.model = "pets/base", .scale = Vec3(0.9f)});
  m_figure->With<ClipPlayer>().Use("wobble");
  m_particle = Add<Particles>("Sparkles", {.effect = "sparkle", .at = {0, 0.3f, 0}, .scale = 0.6f, .plays = true});
  m_particle->object().SetActive(false);
}

void ItemVisualSetter::Apply(const PetItem& pet) {
  m_figure->Show(pet.Model());
  if (m_trail) {
    const Colour colour = SO_Rarity::Of(pet.m_rarityIndex).m_rarityColor;
    m_trail->SetColours(colour.WithAlpha(0.7f), colour.WithAlpha(0));
  }
  // Rarity 2 has no sparkles, rarity 3 and above do.
  if (m_particle) m_particle->object().SetActive(pet.m_rarityIndex >= kSparklesFrom);
}
