#pragma once

#include "engine/effects/Particles.h"
#include "engine/models/Figure.h"
#include "games/base_stealing/popups/StreakRoll.h"

// Makes a creature for the player within three seconds.
class CraftingMachine : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
  };
  void Build(const Settings& settings);

  Ref<Figure> m_look;
  Ref<Transform> spawnerPos;  // where creatures come out
  Ref<Particles> spawningParticle;

  void StartCrafting();  // again while it works: it makes one more

 private:
  Routine Craft();

  StreakRoll m_roll{3, true};
};
