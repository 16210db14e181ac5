#pragma once

#include "characters/Visitors.h"
#include "engine/effects/Particles.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/scenes/Scene.h"

// A treadmill that appears where its runner stands. It shows his level: by the colour of its belt, and by what flies
// off it.
class Floor_TreadMill : public Component {
 public:
  struct Settings {};
  void Build(const Settings&);

  Visitors& Place() const { return *m_place; }  // who is on it
  const Transform& StandPoint() const { return *m_standPoint; }

  void ApplyLevelLook(int level);
  void SetVisible(bool visible) { object().SetActive(visible); }
  void PlaceAt(const Transform& runner);

 private:
  Ref<Visitors> m_place;
  Ref<Transform> m_standPoint;
  Ref<MeshRenderer> m_belt;
  Ref<Particles> m_sparks;
};
