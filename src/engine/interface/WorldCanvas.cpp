/*
 * Stands a canvas in the world, its scale turning units into metres.
 */
#include "engine/interface/WorldCanvas.h"

void WorldCanvas::Build(const Settings& settings) {
  SetMode(Mode::World);
  rect().SetSize(settings.size);
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  transform().SetLocalScale(settings.unit);
}
