/*
 * Puts a door together from a model: each leaf found in it is given its turn and a collider that
 * follows the door's opened and closed events. A door opened by hand also gets a reach and an
 * action, while others are left to whatever calls the door.
 */
#include "props/escape/Doorway.h"

#include "engine/models/Figure.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"

namespace {

// Solid while it is shut: open, it would stand in the way.
void MakeSolid(Door& door, Object& leaf, bool isSingle) {
  // The distance of the hinge from the middle gives the width. A single leaf hinged at -0.6 is 1.2
  // wide and centred 0.6 towards +x, so it fills -0.6 to 0.6; one of two hinged at -1 fills -1 to
  // 0.
  const float hinge = leaf.Parent()->transform().LocalPosition().x;
  const float width = std::abs(hinge) * (isSingle ? 2.0f : 1.0f), side = hinge < 0 ? 1.0f : -1.0f;
  auto& solid = leaf.With<BoxCollider>();
  solid.SetSize({width, 0.25f, 3.5f});
  solid.SetCentre({side * width / 2, 0, 1.75f});
  door.OnOpened.Add(solid, [solid = Ref(solid)] { solid->Enable(false); });
  door.OnClosed.Add(solid, [solid = Ref(solid)] { solid->Enable(); });
}

}  // namespace

void Doorway::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles({0, settings.yaw, 0});
  With<NavSurface>().m_ignored = true;
  auto& door = With<Door>();
  door.waypointWait = settings.waypoint;
  const Figure& figure = Add<Figure>("Door", {.model = settings.model});
  for (const auto& [name, degrees] : {std::pair("leaf", 90.0f), {"left leaf", 90.0f}, {"right leaf", -90.0f}})
    if (Object* leaf = figure.FindPart(name)) {
      door.leaves.push_back({.part = leaf->transform(), .turn = {0, 0, degrees}});
      MakeSolid(door, *leaf, std::string_view(name) == "leaf");
    }
  if (!settings.byHand) return;
  auto& reach = Add<BoxCollider>("Reach", {.at = {0, 1.5f, 0}, .size = {3.6f, 3, 4.6f}, .trigger = true});
  auto& hand = With<InteractDoor>();
  hand._triggerBox = reach.With<TriggerRelay>();
  hand.indicatorTransform = reach.transform();
  hand.actionName = "Open";
}
