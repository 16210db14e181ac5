/*
 * Sets up a field with usable stands and goals, to see how their markers look. `AddStand` makes a
 * box with an outline, a point for its button and the callbacks for coming near, leaving and
 * using. `AddPlate` builds on it and adds a second callback for coming near, which fills in
 * further buttons. The scene adds the player, three stands and three goals.
 */
#include "characters/player/PlayerRig.h"
#include "core/home/HomeUIController.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scenes/Scenes.h"
#include "gameplay/using/EventInteract.h"
#include "gameplay/using/ProximityAnchor.h"
#include "ui/markers/GoalMarker.h"
#include "ui/markers/IndicatorController.h"

namespace {

// Something to use, whose button stands above it.
EventInteract& AddStand(const char* name, Vec3 at, Colour colour) {
  auto& stand = Add<MeshRenderer>(name, {.at = at + kUp * 0.5f});
  stand.Show(Shapes::Box({1.4f, 1, 1}), colour);
  stand.With<BoxCollider>().SetSize({1.4f, 1, 1});
  auto& outline = stand.With<Outline>();
  outline.Enable(false);
  const Inside inside(stand);
  auto& interact = stand.With<EventInteract>();
  interact.nameIndicator = name;
  // `inside` makes the button a child of the stand, whose middle is 0.5 above `at`, so it ends up
  // 1.6 above the ground.
  interact.posIndicator = AddObject("Button", {.at = kUp * 1.1f}).transform();
  interact.outlineObj = outline;
  interact._disIndicator = 2.5f;
  // The outline is off from the start; this callback and the next switch it on and off.
  interact.OnEnterAction.Add([&interact] { interact.SetOutlineVisible(true); });
  interact.OnExitAction.Add([&interact] { interact.SetOutlineVisible(false); });
  interact.InteractAction.Add([] { HomeUIController::ShowNotify("Used!"); });
  return interact;
}

// One that can be used in several ways.
void AddPlate(Vec3 at) {
  auto& plate = AddStand("Take", at, Colours::Mint);
  plate.m_xOffset = -150;
  plate.OnEnterAction.Add([&plate] {
    const auto controller = IndicatorController::Instance;
    plate.UpdateText = false;
    controller->SetIndicatorLabels(0, 3, {{"Take", "Upgrade", "Sell"}});
    // The last argument counts the further buttons from 0, while the list above starts with Take:
    // Sell is label 2 but button 1, and Upgrade is label 1 but button 0, the one that gets the
    // price below.
    controller->ShowSubIndicator([] { HomeUIController::ShowNotify("Sold!"); }, false, false, 1);
    controller->ShowSubIndicator([] { HomeUIController::ShowNotify("Upgraded!"); }, false, false, 0);
    controller->m_subButtonClickIndicators[0]->m_subNames[0]->SetText("<icon=coin> 250");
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

  AddStand("Open", {0, 0, 2.3f}, Colours::Wood);
  AddPlate({-4, 0, 7});
  auto& chest = AddStand("Unlock", {4, 0, 7}, Colours::Violet);
  chest.m_hasAds = true;
  chest.countAds = 3;
  chest.curAds = 1;

  MarkGoal(AddObject("Finish", {.at = {-3, 1, 20}}));
  MarkGoal(AddObject("Cup", {.at = {25, 1, 5}}), {.icon = "trophy", .colour = Colours::Blue});
  MarkGoal(AddObject("Gift", {.at = {-4, 1, -20}}), {.icon = "gift", .colour = Colours::Yellow});
}
