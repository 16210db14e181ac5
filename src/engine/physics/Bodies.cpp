/*
 * Simulates rigid bodies with Bullet, one fixed step at a time. Step takes over what others did to
 * the bodies, puts obstacles around the awake ones, lets obstacles and joints follow their
 * objects, has Bullet step and writes the new places back. A solid collider is either a shape of
 * the body above it or, once a body comes near, an obstacle of its own. Changed colliders and
 * settings only make a body outdated; the next Step renews it. Joining the first body creates the
 * world that the rest relies on.
 */
#include "engine/physics/Bodies.h"

#include "engine/physics/Bullet.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/Space.h"
#include "engine/program/Loop.h"
#include "engine/time/Time.h"

#include <tuple>

// A solid collider, as the bodies near it see it.
struct Obstacle {
  explicit Obstacle(Placed& collider) : placed(collider) {}
  Placed& placed;
  // Bullet takes mass 0 as something that no force can move.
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
    // At least one of the two must be a simulated body; obstacles, which are in the static group,
    // never meet each other.
    return (a->m_collisionFilterGroup | b->m_collisionFilterGroup) & btBroadphaseProxy::DefaultFilter &&
           Physics::CanTouch({static_cast<uint8_t>(LayerOf(a))}, {static_cast<uint8_t>(LayerOf(b))});
  }
};

// Bullet stops what is fast at a thing that it would fly through. There it loses its bounce, and gets it back here.
class Dynamics : public btDiscreteDynamicsWorld {
 public:
  using btDiscreteDynamicsWorld::btDiscreteDynamicsWorld;

 protected:
  void integrateTransforms(btScalar seconds) override {
    // Goes first, so the bodies have already moved up to the contact; the bounce changes only the
    // velocity for the next step.
    btDiscreteDynamicsWorld::integrateTransforms(seconds);
    for (int i = 0; i < m_predictiveManifolds.size(); ++i)
      for (int point = 0; point < m_predictiveManifolds[i]->getNumContacts(); ++point)
        Bounce(*m_predictiveManifolds[i], m_predictiveManifolds[i]->getContactPoint(point));
  }

 private:
  static void Bounce(const btPersistentManifold& contact, const btManifoldPoint& point) {
    auto* a = const_cast<btRigidBody*>(btRigidBody::upcast(contact.getBody0()));
    auto* b = const_cast<btRigidBody*>(btRigidBody::upcast(contact.getBody1()));
    const float lightness = a->getInvMass() + b->getInvMass(), impulse = point.m_appliedImpulse;
    if (impulse <= 0) return;
    const btVector3& apart = point.m_normalWorldOnB;
    const float closing = (b->getLinearVelocity() - a->getLinearVelocity()).dot(apart);
    // The impulse took impulse * lightness off the closing speed, so adding it gives the speed
    // before the hit. With lightness 1, closing 2 and impulse 8 that was 10. At a bounce of 0.5 *
    // 1 the gain is 10 * 0.5 + 2 = 7, and 2 - 7 = -5: they part at half the speed.
    const float before = closing + impulse * lightness;
    const float gain = (before * a->getRestitution() * b->getRestitution() + closing) / lightness;
    a->applyCentralImpulse(apart * gain);
    b->applyCentralImpulse(apart * -gain);
  }
};

struct World {
  Filter filter;
  btDefaultCollisionConfiguration configuration;
  btCollisionDispatcher dispatcher{&configuration};
  btDbvtBroadphase broadphase;
  btSequentialImpulseConstraintSolver solver;
  // Declared last because it points to the members above, and so it is destroyed before them.
  Dynamics dynamics{&dispatcher, &broadphase, &solver, &configuration};

  World() {
    broadphase.getOverlappingPairCache()->setOverlapFilterCallback(&filter);
    dynamics.setGravity(ToBullet(Physics::kGravity));
    // Bounds are then updated only for what is active, so sleeping obstacles cost nothing here.
    dynamics.setForceUpdateAllAabbs(false);
    dynamics.getDispatchInfo().m_deterministicOverlappingPairs = true;
  }
};

std::unique_ptr<World> g_world;
std::vector<Body*> g_bodies;
std::vector<std::unique_ptr<Obstacle>> g_obstacles;
std::vector<Joint*> g_joints;

// Tells the force that it holds.
struct Link : btPoint2PointConstraint {
  template <class... Args>
  explicit Link(Args&&... args) : btPoint2PointConstraint(std::forward<Args>(args)...) {
    // Cleared by hand, so that the force reads as zero until a step has been solved.
    for (btVector3* part : {&feedback.m_appliedForceBodyA, &feedback.m_appliedTorqueBodyA,
                            &feedback.m_appliedForceBodyB, &feedback.m_appliedTorqueBodyB})
      part->setZero();
    setJointFeedback(&feedback);
    setParam(BT_CONSTRAINT_ERP, 0.5f);  // what is left to pull together in a step
  }
  btJointFeedback feedback;
};

// Undoes the body's turn and position but not its scale. Renew stores the result and HasShifted
// compares with it, so both must use this.
std::pair<Vec3, Quat> OnBody(const Shape& shape, const Transform& body) {
  const Quat back = glm::conjugate(body.Rotation());
  return {back * (shape.centre - body.Position()), back * glm::quat_cast(shape.axes)};
}

Bounds BoundsOf(const RigidBody& rigid) {
  btVector3 min, max;
  rigid.body.getAabb(min, max);
  return {FromBullet(min) - kNear, FromBullet(max) + kNear};
}

void Add(RigidBody& rigid, Layer layer, int group) {
  // Set first, because adding can already ask the filter, which reads the layer from here.
  rigid.body.setUserIndex(layer.index);
  g_world->dynamics.addRigidBody(&rigid.body, group, btBroadphaseProxy::AllFilter);
}

// What it held up or leant on notices.
void Remove(RigidBody& rigid) {
  Bodies::Wake(BoundsOf(rigid));
  g_world->dynamics.removeRigidBody(&rigid.body);
}

void AddObstacle(Placed& placed) {
  // Held by pointer, since Bullet and placed.obstacle keep addresses that must survive the growth
  // of the list.
  g_obstacles.push_back(std::make_unique<Obstacle>(placed));
  placed.obstacle = g_obstacles.back().get();
  RigidBody& rigid = placed.obstacle->rigid;
  rigid.SetShapes({placed.shape}, placed.shape.centre, glm::quat_cast(placed.shape.axes));
  // Without this the first Follow would take the new obstacle for one that has moved.
  placed.obstacle->seen = placed.changes;
  rigid.body.setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
  rigid.body.setRestitution(1);  // how much something bounces is its own affair
  // Bullet multiplies the friction of both sides, so 1 leaves the body's own: 0.4 * 1 = 0.4.
  rigid.body.setFriction(1);
  Add(rigid, placed.layer, btBroadphaseProxy::StaticFilter);
  rigid.body.forceActivationState(ISLAND_SLEEPING);
}

void RemoveObstacle(Placed& placed) {
  // Out of Bullet's world first, as the erase frees the rigid body.
  Remove(placed.obstacle->rigid);
  std::erase_if(g_obstacles, [&](const auto& obstacle) { return obstacle.get() == placed.obstacle; });
  placed.obstacle = nullptr;
}

// Awake while it moves, so that it pushes.
void Follow(Obstacle& obstacle) {
  btRigidBody& body = obstacle.rigid.body;
  if (obstacle.seen == obstacle.placed.changes) {
    // Bullet derives the velocity from the last move during a step, so sleep waits until a step
    // without movement has brought it to zero.
    if (body.getLinearVelocity().isZero() && body.getAngularVelocity().isZero())
      body.forceActivationState(ISLAND_SLEEPING);
    return;
  }
  obstacle.seen = obstacle.placed.changes;
  // Still the old bounds: what rested on the obstacle there must notice that it has gone.
  Bodies::Wake(BoundsOf(obstacle.rigid));
  const Shape& shape = obstacle.placed.shape;
  const btTransform place(ToBullet(glm::quat_cast(shape.axes)), ToBullet(shape.centre));
  body.setWorldTransform(place);
  // Bullet takes the velocity from the difference between these two transforms; made equal, they
  // give none, and nothing is pushed.
  if (obstacle.placed.walks) body.setInterpolationWorldTransform(place);  // characters shove by themselves
  body.forceActivationState(DISABLE_DEACTIVATION);
}

}  // namespace

void Bodies::Join(Body& body) {
  if (!g_world) g_world = std::make_unique<World>();
  for (Joint* joint : g_joints)  // from now on it gives way to what hangs on it
    if (joint->m_own == &body || joint->m_to == &body) Release(*joint);
  body.m_place.Start(body.transform());
  *body.m_rigid = std::make_shared<RigidBody>(body.Weight());
  RigidBody& rigid = **body.m_rigid;
  rigid.body.setRollingFriction(0.01f);
  rigid.body.setDamping(0.02f, 0.1f);
  // Velocities set before the body was simulated are used up here, or they would return at the
  // next Join.
  rigid.body.setLinearVelocity(ToBullet(std::exchange(body.m_velocity, kZero)));
  rigid.body.setAngularVelocity(ToBullet(std::exchange(body.m_angularVelocity, kZero)));
  // In the list before Renew, whose final Wake goes through the list and so wakes this body too.
  g_bodies.push_back(&body);
  Renew(body);
}

void Bodies::Leave(Body& body) {
  RigidBody& rigid = **body.m_rigid;
  // Constraints refer to the rigid body and must go before it does.
  Release(rigid.body);
  // These pointers would outlive their target. Cleared, the colliders can also serve as obstacles
  // again.
  for (Placed* placed : Space::All())
    if (placed->simulated == &rigid) placed->simulated = nullptr;
  Remove(rigid);
  body.m_rigid->reset();
  body.m_place.Stop();
  std::erase(g_bodies, &body);
}

void Bodies::ColliderChanged(Placed& placed) {
  placed.size = placed.shape.Size();
  if (placed.obstacle) RemoveObstacle(placed);  // it comes back as it is now, if anybody is near
  const Body* body = placed.object->FindInParents<Body>();
  placed.whole = body ? &body->object() : nullptr;
  RigidBody* rigid = body ? body->m_rigid->get() : nullptr;
  // A collider that moves from one body to another makes both outdated: the new one here, the
  // former one below.
  if (rigid) rigid->outdated = true;
  if (!placed.simulated || placed.simulated == rigid) return;
  placed.simulated->outdated = true;  // it was taken from that
  placed.simulated = nullptr;
}

bool Bodies::HasShifted(const Placed& placed) {
  constexpr float kLeast = 3e-3f;  // less may be the rounding of a place far out
  if (!placed.simulated || !placed.whole) return false;
  const auto [centre, turn] = OnBody(placed.shape, placed.whole->transform());
  // The absolute value is needed because a quaternion and its negative are the same turn. The
  // limit allows about half a degree.
  return Distance(centre, placed.centreOnBody) > kLeast || std::abs(glm::dot(turn, placed.turnOnBody)) < 1 - 1e-5f;
}

void Bodies::PartsChanged(const Object& object) {
  for (const Collider* collider : object.FindAllBelow<Collider>())
    if (collider->placed()) ColliderChanged(*collider->placed());
}

void Bodies::LayersChanged() {
  // Bullet asks the filter when a pair arises, not again for pairs it has, so the bodies must be
  // taken out and added anew.
  for (Body* body : g_bodies) (*body->m_rigid)->outdated = true;
}

void Bodies::Wake(const Bounds& bounds) {
  for (Body* body : g_bodies)
    if (BoundsOf(**body->m_rigid).Touches(bounds)) (*body->m_rigid)->body.activate();
}

bool Bodies::IsOutdated(const Body& body) {
  const RigidBody& rigid = **body.m_rigid;
  return rigid.outdated || rigid.mass != body.Weight() || rigid.body.getRestitution() != body.m_bounce ||
         rigid.body.getFriction() != body.m_friction || rigid.body.getUserIndex() != body.object().layer().index;
}

// Also forgets what it touched and hung on: neither is where it was.
void Bodies::Renew(Body& body) {
  RigidBody& rigid = **body.m_rigid;
  Release(rigid.body);
  // Not yet in the world when called from Join.
  if (rigid.body.isInWorld()) Remove(rigid);
  std::vector<Shape> shapes;
  for (Collider* collider : body.object().FindAllBelow<Collider>()) {
    Placed* placed = collider->placed();
    // A collider belongs to the nearest body above it; the parts of a body nested below this one
    // are left to that one.
    if (!placed || placed->trigger || placed->lost || collider->object().FindInParents<Body>() != &body) continue;
    // As an obstacle too, the collider would push against the body it is part of.
    if (placed->obstacle) RemoveObstacle(*placed);
    placed->simulated = &rigid;
    placed->noticed = body.m_noticed;
    shapes.push_back(collider->MakeShape());
    std::tie(placed->centreOnBody, placed->turnOnBody) = OnBody(shapes.back(), body.transform());
  }
  rigid.mass = body.Weight();
  rigid.SetShapes(shapes, body.m_place.position, body.m_place.rotation);
  rigid.body.setRestitution(body.m_bounce);
  rigid.body.setFriction(body.m_friction);
  Add(rigid, body.object().layer(), btBroadphaseProxy::DefaultFilter);
  // Only after Add, because adding a body to the world gives it the world's gravity.
  if (!body.m_falls) rigid.body.setGravity({0, 0, 0});
  Wake(BoundsOf(rigid));
}

void Bodies::MeetSurroundings(const Body& body) {
  const RigidBody& rigid = **body.m_rigid;
  if (!rigid.body.isActive()) return;
  Bounds bounds = BoundsOf(rigid);
  const Vec3 way = body.Velocity() * Time::kStep;
  // Covers the way of the coming step as well: a body about to travel 0.5 metres looks 0.7 ahead.
  bounds.Add(Bounds{bounds.min + way, bounds.max + way});
  Space::ForEachNear(bounds, Space::kSolid, [](Placed& placed) {
    // An obstacle stays until its collider changes or becomes part of a body, so later steps find
    // it ready.
    if (!placed.obstacle && !placed.simulated) AddObstacle(placed);
  });
}

void Bodies::Step() {
  if (g_bodies.empty()) return;
  for (Body* body : g_bodies) {
    RigidBody& rigid = **body->m_rigid;
    SteppedPlace& place = body->m_place;
    place.TakeOver();
    if (IsOutdated(*body)) Renew(*body);
    // Compared exactly, since both sides were set from the same values after the last step; any
    // difference comes from outside.
    if (place.position != rigid.shownAt || place.rotation != rigid.shownTurned) {  // others have moved it
      Wake(BoundsOf(rigid));
      rigid.Place(place.position, place.rotation);
      rigid.body.activate();
    }
  }
  for (const Body* body : g_bodies) MeetSurroundings(*body);
  for (const auto& obstacle : g_obstacles) Follow(*obstacle);
  for (Joint* joint : g_joints) Hold(*joint);

  // With 0 substeps Bullet takes exactly one step of this length and does no dividing or
  // interpolating of its own.
  g_world->dynamics.stepSimulation(Time::kStep, 0);

  for (Body* body : g_bodies) {
    RigidBody& rigid = **body->m_rigid;
    // The place of a sleeping body is not written, so it stays exactly as it was.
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

// Joints may have lost hold of a body that was destroyed, so it is asked for as Bullet knows it.
void Bodies::Release(const btRigidBody& body) {
  for (Joint* joint : g_joints)
    if (const auto& held = *joint->m_constraint)
      if (&held->getRigidBodyA() == &body || &held->getRigidBodyB() == &body) Release(*joint);
}

void Bodies::Release(Joint& joint) {
  if (!*joint.m_constraint) return;
  // The world holds only a plain pointer, so the constraint leaves it before being freed.
  g_world->dynamics.removeConstraint(joint.m_constraint->get());
  joint.m_constraint->reset();
}

// Between two simulated bodies, or one of them and a point that the other moves.
void Bodies::Hold(Joint& joint) {
  Body *own = joint.m_own.Get(), *to = joint.m_to.Get();
  if (!own || !to) return Release(joint);
  Vec3 anchor = joint.m_anchor, anchorThere = joint.m_anchorThere;
  // Turned round if necessary, so that `own` is the simulated one from here on; if neither is,
  // there is nothing to hold yet.
  if (!*own->m_rigid) {
    std::swap(own, to);
    std::swap(anchor, anchorThere);
  }
  if (!*own->m_rigid) return;
  const auto local = [](const Body& body, Vec3 point) {
    return ToBullet((*body.m_rigid)->FromObject(point * body.transform().Scale()));
  };
  RigidBody& rigid = **own->m_rigid;
  auto& constraint = *joint.m_constraint;
  // One from an earlier step still fits, because a body that joins or leaves the simulation
  // releases its joints.
  if (!constraint) {
    if (*to->m_rigid)
      constraint =
          std::make_shared<Link>(rigid.body, (*to->m_rigid)->body, local(*own, anchor), local(*to, anchorThere));
    else
      constraint = std::make_shared<Link>(rigid.body, local(*own, anchor));
    // The true keeps the two linked bodies from colliding with each other.
    g_world->dynamics.addConstraint(constraint.get(), true);
    rigid.body.activate();
  }
  if (*to->m_rigid) return;
  // With a single body, Bullet's second pivot is a point in the world, so it must be moved along
  // with `to`.
  const btVector3 pivot = ToBullet(to->transform().ToWorld(anchorThere));
  if (pivot == constraint->getPivotInB()) return;  // what hangs still may fall asleep
  constraint->setPivotB(pivot);
  rigid.body.activate();
}

// Runs while the program's statics are set up, which enters Step into the loop without a call from
// elsewhere.
const bool Bodies::s_joined = [] {
  Loop::Join(Turn::Motion, Step);
  Loop::Join(Turn::SceneGone, [] {
    // Bodies or obstacles that live on into the next scene still stand in this world, so then it
    // is kept.
    if (g_bodies.empty() && g_obstacles.empty()) g_world.reset();  // each scene starts with the same
  });
  return true;
}();
