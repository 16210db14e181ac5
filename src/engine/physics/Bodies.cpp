#include "engine/physics/Bodies.h"

#include "engine/physics/Bullet.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/Space.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

// A solid collider, as the bodies near it see it.
struct Obstacle {
  explicit Obstacle(Placed& collider) : placed(collider) {}
  Placed& placed;
  RigidBody rigid{0};
  uint32_t seen = 0;
};

namespace {

constexpr float kNear = 0.2f;  // metres around a body in which it must know its obstacles

struct Filter : btOverlapFilterCallback {
  static int LayerOf(const btBroadphaseProxy* proxy) {
    return static_cast<const btCollisionObject*>(proxy->m_clientObject)->getUserIndex();
  }
  bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
    return (a->m_collisionFilterGroup | b->m_collisionFilterGroup) & btBroadphaseProxy::DefaultFilter &&
           Physics::CanTouch({static_cast<uint8_t>(LayerOf(a))}, {static_cast<uint8_t>(LayerOf(b))});
  }
};

struct World {
  Filter filter;
  btDefaultCollisionConfiguration configuration;
  btCollisionDispatcher dispatcher{&configuration};
  btDbvtBroadphase broadphase;
  btSequentialImpulseConstraintSolver solver;
  btDiscreteDynamicsWorld dynamics{&dispatcher, &broadphase, &solver, &configuration};

  World() {
    broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&filter);
    dynamics.setGravity(ToBullet(Physics::kGravity));
    dynamics.setForceUpdateAllAabbs(false);
    dynamics.getDispatchInfo().m_deterministicOverlappingPairs = true;
  }
};

std::unique_ptr<World> g_world;
std::vector<Body*> g_bodies;
std::vector<std::unique_ptr<Obstacle>> g_obstacles;
std::vector<Joint*> g_joints;

Bounds BoundsOf(const RigidBody& rigid) {
  btVector3 min, max;
  rigid.body.getAabb(min, max);
  return {FromBullet(min) - kNear, FromBullet(max) + kNear};
}

void Add(RigidBody& rigid, Layer layer, int group) {
  rigid.body.setUserIndex(layer.index);
  g_world->dynamics.addRigidBody(&rigid.body, group, btBroadphaseProxy::AllFilter);
}

void AddObstacle(Placed& placed) {
  g_obstacles.push_back(std::make_unique<Obstacle>(placed));
  placed.obstacle = g_obstacles.back().get();
  RigidBody& rigid = placed.obstacle->rigid;
  rigid.SetShapes({placed.shape}, placed.shape.centre, glm::quat_cast(placed.shape.axes));
  placed.obstacle->seen = placed.changes;
  rigid.body.setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
  rigid.body.setRestitution(1);  // how much something bounces is its own affair
  rigid.body.setFriction(1);
  Add(rigid, placed.layer, btBroadphaseProxy::StaticFilter);
  rigid.body.forceActivationState(ISLAND_SLEEPING);
}

void RemoveObstacle(Placed& placed) {
  Bodies::Wake(BoundsOf(placed.obstacle->rigid));
  g_world->dynamics.removeRigidBody(&placed.obstacle->rigid.body);
  std::erase_if(g_obstacles, [&](const auto& obstacle) { return obstacle.get() == placed.obstacle; });
  placed.obstacle = nullptr;
}

// Awake while it moves, so that it pushes.
void Follow(Obstacle& obstacle) {
  btRigidBody& body = obstacle.rigid.body;
  if (obstacle.seen == obstacle.placed.changes) {
    if (body.getLinearVelocity().isZero() && body.getAngularVelocity().isZero())
      body.forceActivationState(ISLAND_SLEEPING);
    return;
  }
  obstacle.seen = obstacle.placed.changes;
  Bodies::Wake(BoundsOf(obstacle.rigid));
  const Shape& shape = obstacle.placed.shape;
  const btTransform place(ToBullet(glm::quat_cast(shape.axes)), ToBullet(shape.centre));
  body.setWorldTransform(place);
  if (obstacle.placed.walks) body.setInterpolationWorldTransform(place);  // characters shove by themselves
  body.forceActivationState(DISABLE_DEACTIVATION);
}

}  // namespace

void Bodies::Join(Body& body) {
  if (!g_world) g_world = std::make_unique<World>();
  for (Joint* joint : g_joints)  // from now on it gives way to what hangs on it
    if (joint->m_own == &body || joint->m_to == &body) Release(*joint);
  body.m_place.Start(body.transform());
  *body.m_rigid = std::make_shared<RigidBody>(std::max(body.m_mass, 1e-3f));
  RigidBody& rigid = **body.m_rigid;
  rigid.body.setRestitution(body.m_bounce);
  rigid.body.setFriction(body.m_friction);
  rigid.body.setRollingFriction(0.01f);
  rigid.body.setDamping(0.02f, 0.1f);
  rigid.body.setLinearVelocity(ToBullet(body.m_velocity));
  rigid.body.setAngularVelocity(ToBullet(body.m_angularVelocity));
  Add(rigid, body.object().layer(), btBroadphaseProxy::DefaultFilter);
  if (!body.m_falls) rigid.body.setGravity({0, 0, 0});
  g_bodies.push_back(&body);
  Renew(body);
}

void Bodies::Leave(Body& body) {
  const btRigidBody* rigid = &(*body.m_rigid)->body;
  for (Joint* joint : g_joints)  // they may have lost hold of a body that was destroyed
    if (const auto& held = *joint->m_constraint)
      if (&held->getRigidBodyA() == rigid || &held->getRigidBodyB() == rigid) Release(*joint);
  body.m_velocity = body.Velocity();
  body.m_angularVelocity = body.AngularVelocity() * kRadians;
  for (Placed* placed : Space::All())
    if (placed->simulated && placed->object->FindInParents<Body>() == &body) placed->simulated = false;
  g_world->dynamics.removeRigidBody(&(*body.m_rigid)->body);
  body.m_rigid->reset();
  body.m_place.Stop();
  std::erase(g_bodies, &body);
}

void Bodies::ColliderChanged(Placed& placed) {
  if (placed.obstacle) RemoveObstacle(placed);  // it comes back as it is now, if anybody is near
  for (Body* body : g_bodies)
    if (placed.object->IsUnder(body->object())) (*body->m_rigid)->outdated = true;
}

void Bodies::Wake(const Bounds& bounds) {
  for (Body* body : g_bodies)
    if (BoundsOf(**body->m_rigid).Touches(bounds)) (*body->m_rigid)->body.activate();
}

void Bodies::Renew(Body& body) {
  std::vector<Shape> shapes;
  for (Collider* collider : body.object().FindAllBelow<Collider>()) {
    Placed* placed = collider->placed();
    if (!placed || placed->trigger || collider->object().FindInParents<Body>() != &body) continue;
    if (placed->obstacle) RemoveObstacle(*placed);
    placed->simulated = true;
    shapes.push_back(collider->MakeShape());
  }
  RigidBody& rigid = **body.m_rigid;
  rigid.SetShapes(shapes, body.m_place.position, body.m_place.rotation);
  btVector3 centre;
  float radius;
  rigid.compound.getBoundingSphere(centre, radius);
  rigid.body.setCcdMotionThreshold(radius * 0.5f);
  rigid.body.setCcdSweptSphereRadius(radius * 0.3f);
  g_world->dynamics.updateSingleAabb(&rigid.body);
}

void Bodies::MeetSurroundings(const Body& body) {
  const RigidBody& rigid = **body.m_rigid;
  if (!rigid.body.isActive()) return;
  Bounds bounds = BoundsOf(rigid);
  const Vec3 way = body.Velocity() * Time::kStep;
  bounds.Add(Bounds{bounds.min + way, bounds.max + way});
  Space::ForEachNear(bounds, Space::kSolid, [](Placed& placed) {
    if (!placed.obstacle && !placed.simulated) AddObstacle(placed);
  });
}

void Bodies::Step() {
  if (g_bodies.empty()) return;
  for (Body* body : g_bodies) {
    RigidBody& rigid = **body->m_rigid;
    SteppedPlace& place = body->m_place;
    place.TakeOver();
    if (rigid.outdated) Renew(*body);
    if (place.position != rigid.shownAt || place.rotation != rigid.shownTurned) {  // others have moved it
      rigid.Place(place.position, place.rotation);
      rigid.body.activate();
    }
  }
  for (const Body* body : g_bodies) MeetSurroundings(*body);
  for (const auto& obstacle : g_obstacles) Follow(*obstacle);
  for (Joint* joint : g_joints) Hold(*joint);

  g_world->dynamics.stepSimulation(Time::kStep, 0);

  for (Body* body : g_bodies) {
    RigidBody& rigid = **body->m_rigid;
    if (rigid.body.isActive()) {
      rigid.shownAt = body->m_place.position = rigid.Position();
      rigid.shownTurned = body->m_place.rotation = rigid.Rotation();
    }
    body->m_place.Stepped();
  }
}

// --- Joints ---

void Bodies::Join(Joint& joint) { g_joints.push_back(&joint); }

void Bodies::Leave(Joint& joint) {
  Release(joint);
  std::erase(g_joints, &joint);
}

void Bodies::Release(Joint& joint) {
  if (!*joint.m_constraint) return;
  g_world->dynamics.removeConstraint(joint.m_constraint->get());
  joint.m_constraint->reset();
}

// Between two simulated bodies, or one of them and a point that the other moves.
void Bodies::Hold(Joint& joint) {
  Body *own = joint.m_own.Get(), *to = joint.m_to.Get();
  if (!own || !to) return Release(joint);
  Vec3 anchor = joint.m_anchor, anchorThere = joint.m_anchorThere;
  if (!*own->m_rigid) {
    std::swap(own, to);
    std::swap(anchor, anchorThere);
  }
  if (!*own->m_rigid) return;
  const auto local = [](const Body& body, Vec3 point) {
    return ToBullet(point * body.transform().Scale() - (*body.m_rigid)->middle);
  };
  RigidBody& rigid = **own->m_rigid;
  auto& constraint = *joint.m_constraint;
  if (!constraint) {
    if (*to->m_rigid)
      constraint = std::make_shared<btPoint2PointConstraint>(rigid.body, (*to->m_rigid)->body, local(*own, anchor),
                                                             local(*to, anchorThere));
    else
      constraint = std::make_shared<btPoint2PointConstraint>(rigid.body, local(*own, anchor));
    g_world->dynamics.addConstraint(constraint.get(), true);
  }
  if (!*to->m_rigid) constraint->setPivotB(ToBullet(to->transform().ToWorld(anchorThere)));
  rigid.body.activate();
}

const bool Bodies::s_joined = [] {
  Loop::Join(Turn::Motion, Step);
  Loop::Join(Turn::SceneGone, [] {
    if (g_bodies.empty() && g_obstacles.empty()) g_world.reset();  // each scene starts with the same
  });
  return true;
}();
