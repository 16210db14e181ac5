/*
 * Puts up a trophy with sparkles: the podium, 0.4 m high around its middle at 0.2, ends where the
 * figure stands.
 */
#include "props/course/Trophy.h"

#include "engine/effects/Particles.h"

Figure& AddTrophy(Vec3 at, float yaw) {
  Add<MeshRenderer>("Podium", {.at = at + kUp * 0.2f}).Show(Shapes::Cylinder(1.6f, 0.4f, 0.05f, 32), Colours::White);
  Add<Particles>("Sparkle", {.effect = "sparkle", .at = at + kUp * 2.5f, .scale = 2, .plays = true});
  return Add<Figure>("Trophy", {.model = "trophy", .at = at + kUp * 0.4f, .turn = {0, yaw, 0}, .scale = Vec3(2.2f)});
}
