/*
 * Sets up the end of a run: a cup to fetch, a portal to return through, and a marker over both
 * places. The cup's OnChanged decides which marker shows, so that the player is pointed to the cup
 * while it is there and to the portal once it is gone.
 */
#include "props/course/RunGoal.h"

#include "engine/effects/Particles.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"

namespace {

Visitors& AddPortal(Vec3 at, float width) {
  // Turned by 90 degrees, so that the width of the box, its local x, lies across a course that
  // runs along x.
  const Inside inside(AddObject("Portal", {.at = at, .turn = {0, 90, 0}}));
  Add<MeshRenderer>("Ring", {.at = {0, 4.6f, 0}, .turn = {90, 0, 0}})
      .Show(Shapes::Torus(4.6f, 1.1f, 40).Paint(Colours::Violet, Colours::Purple));
  Add<MeshRenderer>("Light", {.at = {0, 4.6f, 0}, .turn = {90, 0, 0}})
      .Show(Shapes::Cylinder(4.3f, 0.1f, 0.01f, 40), Colours::Violet.WithAlpha(0.6f))
      .SetCastsShadow(false);
  Add<Particles>("Sparks", {.effect = "sparkle", .at = {0, 4.6f, 0}, .scale = 4, .plays = true});
  auto& way = Add<BoxCollider>("Way", {.at = {0, 2, 0}});
  // Being 60 high around y = 2, it reaches from -28 to 32.
  way.SetSize({width, 60, 3});  // nobody runs past it, nor jumps over it
  way.SetTrigger();
  return way.With<Visitors>();
}

Object& AddMarker(const char* name, Vec3 at, const GoalMarker& look, float freeAtTop) {
  TargetIndicator& marker = MarkGoal(AddObject(name, {.at = at}), look);
  marker.freeAtTop = freeAtTop;
  return marker.object();
}

}  // namespace

RunGoal AddRunGoal(const RunGoal::Settings& settings) {
  constexpr Vec3 kAbove{0, 11.5f, 0};
  auto& cup = Add<CupPickup>("Cup", {.at = settings.cup, .yaw = 90, .size = 7, .reach = 4.5f, .width = settings.width});
  Object& goal =
      AddMarker("Goal", settings.cup + kAbove, {.icon = "trophy", .colour = Colours::Gold}, settings.freeAtTop);
  Object& back =
      AddMarker("Way back", settings.portal + kAbove, {.icon = "home", .colour = Colours::Purple}, settings.freeAtTop);
  // The cup is there at first, so the way back starts hidden, without waiting for OnChanged.
  back.SetActive(false);
  // Holds Refs and tests them, as a marker may be gone when the cup changes.
  cup.OnChanged.Add([goal = Ref(goal), back = Ref(back)](bool isThere) {
    if (goal) goal->SetActive(isThere);
    if (back) back->SetActive(!isThere);
  });
  return {cup, AddPortal(settings.portal, settings.width), goal};
}
