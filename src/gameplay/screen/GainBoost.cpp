/*
 * Takes placement and event from the settings, and builds an "x2" button with the gain's icon.
 */
#include "gameplay/screen/GainBoost.h"

#include "engine/scenes/Scene.h"

void GainBoost::Build(const Settings& settings) {
  m_placement = settings.placement;
  m_event = settings.event;
  AddButton({.at = settings.at, .text = "x2"});
  Add<Image>("Gained", {.at = At::BottomLeft(-8, -4), .size = Vec2(52), .sprite = settings.icon});
}
