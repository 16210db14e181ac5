/*
 * Builds two scenes with the same yard; only the first ensures the persistent root beforehand.
 */
#include "core/start/F_Init.h"
#include "core/start/InitGame.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/scenes/Scenes.h"
#include "scenes/Yard.h"

SCENE(startup) {
  PersistentAppRoot::Ensure();
  Add<InitGame>("Start");
  AddYard();
}

SCENE(quick_start) {
  Add<F_Init>("Start");
  AddYard();
}
