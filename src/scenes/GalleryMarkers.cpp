#include "characters/PlayerRig.h"
#include "core/PersistentAppRoot.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/ProximityAnchor.h"
#include "ui/EventInteract.h"
#include "ui/GoalMarker.h"
#include "ui/IndicatorController.h"

namespace {

EventInteract& AddStand(const char* name, Vec3 at, Colour colour) {
  auto& stand = Add<MeshRenderer>(name, {.at = at + kUp * 0.75f});
  stand.Show(Shapes::Box({1.5f, 1.5f, 1.5f}), colour);
  stand.With<BoxCollider>().SetSize(Vec3(1.5f));
  auto& outline = stand.With<Outline>();
  return stand.With<EventInteract>([&](EventInteract& interact) {
    interact.nameIndicator = name;
    interact.outlineObj = outline;
    interact._disIndicator = 3;
    interact.InteractAction.Add([] { HomeUIController::ShowNotify("Used!"); });
  });
}

}  // namespace

// Goals near and far, ahead and behind, and things to use.
SCENE(gallery_markers) {
  PersistentAppRoot::Ensure();
  Add<IndicatorController>("Indicators");
  auto& ground = Add<MeshRenderer>("Ground", {.at = {0, -0.5f, 0}});
  ground.Show(Shapes::Box({80, 1, 80}), Colours::Grass);
  ground.With<BoxCollider>().SetSize({80, 1, 80});
  AddPlayer().character.With<ProximityAnchor>();

  AddStand("Open", {0, 0, 2.6f}, Colours::Wood);
  auto& film = AddStand("Unlock", {6, 0, 3}, Colours::Purple);
  film.m_hasAds = true;
  film.countAds = 3;
  film.curAds = 1;

  MarkGoal(AddObject("Finish", {.at = {-3, 1, 14}}));
  MarkGoal(AddObject("Cup", {.at = {25, 1, 5}}), {.icon = "trophy", .colour = Colours::Blue});
  MarkGoal(AddObject("Gift", {.at = {-4, 1, -20}}), {.icon = "gift", .colour = Colours::Yellow});
}
