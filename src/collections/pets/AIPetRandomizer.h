#pragma once

#include "collections/pets/AIPetDisplay.h"

// Above bots: gives each of them three pets by chance. A map does it anew each time.
class AIPetRandomizer : public Component {
 public:
  void AssignRandomPets() const;
};
