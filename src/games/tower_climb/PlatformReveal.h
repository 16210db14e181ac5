#pragma once

#include "engine/graphics/MeshRenderer.h"
#include "engine/objects/Object.h"
#include "games/tower_climb/TowerWaypoint.h"

// Lets a hidden platform appear, then opens the doors that lead to it. From then on it is one of the bots' ways.
class PlatformReveal : public Component {
 public:
  Ref<MeshRenderer> PlatformRenderer;
  float FadeInDuration = 0.5f;
  std::vector<Ref<MeshRenderer>> DoorRenderers;
  float DoorFadeOutDelay = 0, DoorFadeOutDuration = 0.8f;  // seconds
  Ref<TowerWaypoint> wpRoad, wpStart;                      // on the platform, and where bots turn to it

  void Show();

 private:
  Routine Reveal();
  Routine Open(Ref<MeshRenderer> door);
  Until Fade(const Ref<MeshRenderer>& renderer, float from, float to, float seconds);
};
