#pragma once

#include "collections/pets/ItemVisualSetter.h"

// The pets that the player wears, one model for each place. AddPets puts them beside him.
class PlayerPetDisplay : public Component {
 public:
  std::vector<Ref<ItemVisualSetter>> m_renderer;

  void ShowPet(int slot, const PetItem* pet);  // none: nobody is there

 protected:
  void Wake() override;
};
