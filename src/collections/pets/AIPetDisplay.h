#pragma once

#include "collections/pets/ItemVisualSetter.h"

// The pets of a bot. When it begins or ends to climb, they are at other places at once.
class AIPetDisplay : public Component {
 public:
  std::vector<Ref<ItemVisualSetter>> m_ren;
  std::vector<Ref<Transform>> m_idlePos, m_rotPos;  // a place for each

  void Build();  // below the bot
  void ShowPets(const std::vector<const PetItem*>& pets);
  void SnapTo(bool rotate);
};
