/*
 * Picks a pet for every model of each bot below; each pick stands alone, so a bot may get the same
 * pet twice.
 */
#include "collections/pets/AIPetRandomizer.h"

#include "collections/CollectionDataManager.h"
#include "engine/maths/Random.h"

void AIPetRandomizer::AssignRandomPets() const {
  for (AIPetDisplay* bot : object().FindAllBelow<AIPetDisplay>()) {
    std::vector<const PetItem*> pets(bot->m_ren.size());
    for (const PetItem*& pet : pets) pet = Random::Pick(CollectionDataManager::Pets());
    bot->ShowPets(pets);
  }
}
