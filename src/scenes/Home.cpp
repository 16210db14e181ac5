#include "core/PersistentAppRoot.h"
#include "engine/cameras/Camera.h"
#include "engine/scenes/Scene.h"
#include "engine/scenes/Scenes.h"

SCENE(home) {
  PersistentAppRoot::Ensure();
  Add<Camera>("Camera");
}
