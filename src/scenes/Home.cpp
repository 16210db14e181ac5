#include "core/PersistentAppRoot.h"
#include "engine/interface/Canvas.h"
#include "engine/scenes/Scenes.h"
#include "scenes/Yard.h"
#include "ui/UIHome.h"

SCENE(home) {
  PersistentAppRoot::Ensure();
  AddYard({.at = {-0.5f, 1.6f, -9}, .pitch = 12});  // the gang looks over the edge of the list
  Add<Canvas>("Screen", {}, [] { Add<UIHome>("Home"); });
}
