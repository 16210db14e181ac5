/*
 * Answers rays, casts and overlap questions by taking rough candidates from Space and testing
 * their shapes. It also keeps a table for each scene of which layers never touch. NeverTouch
 * writes to the current scene's table, which is copied into g_neverTouch as a step begins, and
 * CanTouch reads only that copy.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Bodies.h"
#include "engine/physics/Cast.h"
#include "engine/physics/Space.h"
#include "engine/program/Loop.h"
#include "engine/scenes/Scene.h"

#include <array>
#include <vector>

namespace {

using Layers = std::array<LayerMask, 32>;
Layers g_neverTouch;  // in the scene that runs

// Rules end with their scene. The next one is built while another still runs.
struct SceneRules {
  Ref<Object> scene;  // an object that is there as long as the scene
  Layers neverTouch;
};
std::vector<SceneRules> g_rules;

// The reference is good only until the next call, because erasing and adding both move entries.
Layers& RulesOf(const Scene& scene) {
  std::erase_if(g_rules, [](const SceneRules& rules) { return !rules.scene; });
  for (SceneRules& rules : g_rules)
    if (rules.scene == &scene.Templates()) return rules.neverTouch;
  return g_rules.emplace_back(scene.Templates()).neverTouch;
}

const bool g_joined = [] {
  Loop::Join(Turn::StepBegins, [] { g_neverTouch = RulesOf(Scene::Current()); });
  return true;
}();

// What was destroyed in this frame is still there, but nobody should find it.
bool Counts(const Placed& placed, LayerMask mask) { return mask.Has(placed.object->layer()) && Ref(*placed.collider); }

std::optional<HitPoint> First(Cast cast, LayerMask mask) {
  // Space hands over whatever its boxes suggest, in no order of distance, so each candidate that
  // counts has to be met before the hit is read.
  Space::ForEachAlong(cast.GetProbe().GetBounds(), cast.Motion(), Space::kSolid, [&](Placed& placed) {
    if (Counts(placed, mask)) cast.Meet(placed.shape, *placed.collider);
  });
  return cast.Hit();
}

}  // namespace

std::optional<HitPoint> Physics::Raycast(Vec3 from, Vec3 direction, float length, LayerMask mask) {
  return First({Probe::Ball(from, 0), direction, length}, mask);
}

std::optional<HitPoint> Physics::SphereCast(Vec3 from, float radius, Vec3 direction, float length, LayerMask mask) {
  return First({Probe::Ball(from, radius), direction, length}, mask);
}

std::span<Collider* const> Physics::Overlapping(Vec3 centre, float radius, LayerMask mask) {
  static std::vector<Collider*> found;
  found.clear();
  // With half left at zero, both ends of the capsule's core lie at the centre, which makes it a
  // ball.
  const Shape ball{.kind = Shape::Kind::Capsule, .centre = centre, .radius = radius};
  Space::ForEachNear(ball.GetBounds(), Space::kBoth, [&](Placed& placed) {
    if (Counts(placed, mask) && placed.shape.Touches(ball)) found.push_back(placed.collider);
  });
  return found;
}

void Physics::NeverTouch(Layer a, Layer b, bool never) {
  // Both directions are written so that the order of the arguments to CanTouch doesn't matter: for
  // layers 2 and 5, entry 2 gains 5 and entry 5 gains 2.
  for (const auto& [layer, other] : {std::pair(a, b), std::pair(b, a)}) {
    LayerMask& mask = RulesOf(Scene::Current())[layer.index];
    mask = never ? mask | other : mask.Without(other);
  }
  Bodies::LayersChanged();
}

bool Physics::CanTouch(Layer a, Layer b) { return !g_neverTouch[a.index].Has(b); }
