#pragma once

#include "collections/items/PetItem.h"
#include "engine/effects/Particles.h"
#include "engine/effects/Trail.h"
#include "engine/models/Figure.h"

// The model of a pet in the world.
class ItemVisualSetter : public Component {
 public:
  Ref<Figure> m_figure;
  Ref<Trail> m_trail;         // in the colour of its rarity; may be missing
  Ref<Particles> m_particle;  // around rare ones; may be missing

  void Build();
  void Apply(const PetItem& pet);
};
