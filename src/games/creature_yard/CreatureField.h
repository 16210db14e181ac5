#pragma once

#include "gameplay/creatures/MutationZone.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "gameplay/creatures/TsunamiSpawnZone.h"

// Keeps strips of grass filled with creatures, the rarer the farther out. Each stays for a while, then another comes.
class CreatureField : public Component {
 public:
  Ref<PlinthBrainrot_DataController> m_creatures;
  std::vector<Ref<TsunamiSpawnZone>> m_zones;  // by tier
  Ref<MutationZone> m_rain;
  float m_rainEvery = 60;  // after the last one has ended

 protected:
  void Begin() override;

 private:
  void Tick();
  void Spawn(TsunamiSpawnZone& zone);
  void HandlePaused(PlinthBaseBrainrot& creature, bool paused);
  Routine Rain();
};
