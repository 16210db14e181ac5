/*
 * Gives a bot three pets, each with a place for resting and one for climbing, and moves them
 * between the two in one step.
 */
#include "collections/pets/AIPetDisplay.h"

void AIPetDisplay::Build() {
  constexpr Vec3 kResting[] = {{-0.95f, 0, -0.3f}, {0.95f, 0, -0.3f}, {0, 0, -1.1f}};
  for (const Vec3 at : kResting) {
    m_idlePos.emplace_back(AddObject("Resting", {.at = at}).transform());
    // Higher by 0.9 and 0.3 less in z: {0, 0, -1.1} becomes {0, 0.9, -1.4}.
    m_rotPos.emplace_back(AddObject("Climbing", {.at = {at.x, 0.9f, at.z - 0.3f}}).transform());
    m_ren.emplace_back(Add<ItemVisualSetter>("Pet", {.at = at}));
  }
}

void AIPetDisplay::ShowPets(const std::vector<const PetItem*>& pets) {
  // Needs a pet for each model; with fewer, at() throws.
  for (std::size_t i = 0; i < m_ren.size(); ++i) m_ren[i]->Apply(*pets.at(i));
}

void AIPetDisplay::SnapTo(bool rotate) {
  const auto& places = rotate ? m_rotPos : m_idlePos;
  for (std::size_t i = 0; i < m_ren.size(); ++i)
    m_ren[i]->transform().Place(places[i]->Position(), places[i]->Rotation());
}
