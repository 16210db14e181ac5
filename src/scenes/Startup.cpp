#include "core/InitGame.h"
#include "core/PersistentAppRoot.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"

namespace {

void AddDancer(const std::string& model, Vec3 at, float turn, const std::string& clip) {
  Add<Figure>(model, {.model = model, .at = at, .turn = {0, turn, 0}}).With<ClipPlayer>().Use(clip);
}

// The yard that gives the game its name, with the gang in front of it.
void AddYard() {
  Add<MeshRenderer>("Ground", {.at = {0, -0.5f, 3}}).Show(Shapes::Box({60, 1, 40}), Colours::Grass);
  AddDancer("hero", {0, 0, 0}, 180, "dance");
  AddDancer("dino", {-1.3f, 0, 0.9f}, 165, "dance");
  AddDancer("cat", {1.3f, 0, 0.9f}, 195, "dance");
}

}  // namespace

SCENE(startup) {
  PersistentAppRoot::Ensure();
  Add<InitGame>("Start");
  Add<Camera>("Camera");
  Add<FixedRig>("View", {.at = {0, 2.2f, -8}, .turn = {6, 0, 0}}).m_fieldOfView = 45;
  AddYard();
}
