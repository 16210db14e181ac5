/*
 * Shows or hides the model of each slot; all are hidden until ShowPet fills them.
 */
#include "collections/pets/PlayerPetDisplay.h"

void PlayerPetDisplay::Wake() {
  for (const auto& model : m_renderer) model->object().SetActive(false);
}

void PlayerPetDisplay::ShowPet(int slot, const PetItem* pet) {
  // A slot of -1 throws here.
  ItemVisualSetter& model = *m_renderer.at(static_cast<std::size_t>(slot));
  model.object().SetActive(pet);
  if (pet) model.Apply(*pet);
}
