#pragma once

#include "engine/graphics/Surroundings.h"
#include "engine/objects/Transform.h"

// The sky of a game that leads high up: the higher the player, the darker it is, and the more stars there are.
//
//   maps.OnMapShown.Add(air, [&air](const TeleportLocation&) { air.TakeSky(); });
class ThinAir : public Component {
 public:
  Ref<const Transform> m_player;
  float m_top = 1000;  // metres: there it is dark
  Colour m_dark = Colour::Hex(0x05060F);

  void Build();
  void TakeSky();  // the present one is that of the ground; else that with which the scene began

 protected:
  void Begin() override { TakeSky(); }
  void LateFrame() override;

 private:
  Surroundings m_below;
  Ref<Component> m_stars;
};
