/*
 * Keeps a Placed for each collider that entered, in one tree for solid colliders and one for
 * triggers, and searches these by box or along a path. Look compares transform versions and layers
 * and refreshes only what differs. Solid colliders that don't walk are then gathered in g_moved,
 * with bounds that grow over their whole motion, until MotionIsOver starts them afresh.
 */
#include "engine/physics/Space.h"

#include "engine/maths/IsNumber.h"
#include "engine/physics/Bodies.h"
#include "engine/physics/Bullet.h"
#include "engine/physics/CollisionMesh.h"
#include "engine/program/Log.h"

#include <BulletCollision/BroadphaseCollision/btDbvt.h>
#include <memory>

namespace {

constexpr float kSpareRoom = 0.1f;  // around what moves, so that a small step costs nothing
constexpr float kShortMotion = 4;   // metres that are searched as one box
constexpr float kLeap = 2;          // metres in a step: it was put elsewhere, and neither carries nor pushes

std::vector<Placed*> g_all;
std::vector<Placed*> g_moved;
uint64_t g_lastOrder = 0;
uint32_t g_departures = 0;

// Solid colliders, then triggers: those who walk only ask for the solid ones.
struct Trees {
  btDbvt solid, triggers;
  btAlignedObjectArray<const btDbvtNode*> stack;
} g_trees;

btDbvt& TreeOf(const Placed& placed) { return placed.trigger ? g_trees.triggers : g_trees.solid; }

btDbvtVolume Volume(const Bounds& bounds) { return btDbvtVolume::FromMM(ToBullet(bounds.min), ToBullet(bounds.max)); }

void See(Placed& placed) {
  placed.shape = placed.collider->MakeShape();
  placed.bounds = placed.shape.GetBounds();
  // One place that is no number would part the trees for good: nothing in them would be found any more.
  const bool lost = !IsNumber(placed.bounds.min) || !IsNumber(placed.bounds.max);
  // A lost collider keeps its leaf, with an empty mesh at the origin for a shape. It comes back by
  // itself when a later look finds numbers again.
  if (lost) {
    placed.shape = {.kind = Shape::Kind::Mesh, .mesh = &CollisionMesh::Nothing()};
    placed.bounds = placed.shape.GetBounds();
  }
  // Told when it gets lost, not at every look while it stays so.
  if (lost && !placed.lost) Log::Error("the place of '{}' is no number: nobody touches it", placed.object->Name());
  placed.lost = lost;
  // Look goes by this version and the layer below, so without storing them it would refresh the
  // collider every time.
  placed.version = placed.object->transform().Version();
  placed.layer = placed.object->layer();
  placed.untested = true;
  ++placed.changes;
}

void Rest(Placed& placed) {
  placed.centreBefore = placed.shape.centre;
  placed.axesBefore = placed.shape.axes;
  placed.swept = placed.bounds;
}

}  // namespace

Placed& Space::Enter(Collider& collider) {
  auto* placed = new Placed{&collider, &collider.object(), ++g_lastOrder};
  // The flag chooses the tree, so it has to be set before the leaf is inserted.
  placed->trigger = collider.IsTrigger();
  See(*placed);
  Rest(*placed);
  placed->leaf = TreeOf(*placed).insert(Volume(placed->bounds), placed);
  placed->index = g_all.size();
  g_all.push_back(placed);
  return *placed;
}

void Space::Leave(Placed& placed) {
  ++g_departures;
  TreeOf(placed).remove(placed.leaf);
  // Has to happen before the delete, or MotionIsOver would follow a dead pointer.
  std::erase(g_moved, &placed);
  // The last entry fills the gap, so nothing else shifts: when number 1 of five leaves, number 4
  // becomes number 1. If the last one leaves, it is merely written over itself.
  g_all[placed.index] = g_all.back();
  g_all[placed.index]->index = placed.index;
  g_all.pop_back();
  delete &placed;
  if (!g_all.empty()) return;
  g_trees.solid.clear();  // so that the next scene starts with the same trees as this one
  g_trees.triggers.clear();
}

void Space::SetTrigger(Placed& placed, bool trigger) {
  // The leaf has to go while the flag still names the tree that it is in.
  TreeOf(placed).remove(placed.leaf);
  placed.trigger = trigger;
  placed.leaf = TreeOf(placed).insert(Volume(placed.bounds), &placed);
  placed.untested = true;
}

void Space::Look() {
  for (Placed* placed : g_all)
    if (placed->version != placed->object->transform().Version() || placed->layer != placed->object->layer())
      LookAt(*placed);
}

void Space::LookAt(Placed& placed) {
  // Kept because See overwrites it.
  const Layer layer = placed.layer;
  See(placed);
  const bool changed = layer != placed.layer || Distance(placed.shape.Size(), placed.size) > 1e-3f;
  if (changed || Bodies::HasShifted(placed)) Bodies::ColliderChanged(placed);
  placed.mobile = true;
  btDbvtVolume volume = Volume(placed.bounds);
  // As long as the new bounds fit into the leaf's box, the tree stays as it is. Otherwise the leaf
  // is put in again with the spare room on every side.
  TreeOf(placed).update(placed.leaf, volume, kSpareRoom);
  if (placed.trigger || placed.walks) return;
  // See has already stored the new place, so after a leap of 3 metres the motion starts there and
  // swept doesn't span the way between.
  if (Distance(placed.shape.centre, placed.centreBefore) > kLeap) Rest(placed);
  placed.swept.Add(placed.bounds);
  // The flag keeps a collider that is looked at several times from being listed twice.
  if (!placed.moved) g_moved.push_back(&placed);
  placed.moved = true;
}

const std::vector<Placed*>& Space::All() { return g_all; }
std::vector<Placed*>& Space::Moved() { return g_moved; }

void Space::MotionIsOver() {
  for (Placed* placed : g_moved) {
    Rest(*placed);
    placed->moved = false;
  }
  g_moved.clear();
}

uint32_t Space::Departures() { return g_departures; }

void Space::Search(const Bounds& bounds, Vec3 motion, What what, Visitor visitor, const void* visit) {
  struct Policy : btDbvt::ICollide {
    void Process(const btDbvtNode* leaf) { m_visitor(m_visit, *static_cast<Placed*>(leaf->data)); }
    Visitor m_visitor;
    const void* m_visit;
  } policy;
  policy.m_visitor = visitor;
  policy.m_visit = visit;

  const float length = Length(motion);
  const Vec3 centre = bounds.Centre(), extents = bounds.Extents();
  const btVector3 from = ToBullet(centre), to = ToBullet(centre + motion);
  // Bullet's ray test wants one divided by each part of the unit direction: a motion of (3, 0, 4)
  // has length 5 and gives 5/3, BT_LARGE_FLOAT and 5/4.
  const btVector3 inverse(motion.x != 0 ? length / motion.x : BT_LARGE_FLOAT,
                          motion.y != 0 ? length / motion.y : BT_LARGE_FLOAT,
                          motion.z != 0 ? length / motion.z : BT_LARGE_FLOAT);
  unsigned signs[] = {motion.x < 0, motion.y < 0, motion.z < 0};
  Bounds swept = bounds;
  swept.Add(bounds.min + motion);
  swept.Add(bounds.max + motion);
  const auto search = [&](btDbvt& tree) {
    // A short motion, or none, is searched as one box around start and end. For a long slanting
    // one that box would take in much that is far from the path, so the centre is sent as a ray
    // instead, with the extents passed along to make up for the size of the bounds.
    if (length < kShortMotion)
      tree.collideTV(tree.m_root, Volume(swept), policy);
    else
      tree.rayTestInternal(tree.m_root, from, to, inverse, signs, length, ToBullet(-extents), ToBullet(extents),
                           g_trees.stack, policy);
  };
  if (what & kSolid) search(g_trees.solid);
  if (what & kTriggers) search(g_trees.triggers);
}
