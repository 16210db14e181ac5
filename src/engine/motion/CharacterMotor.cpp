#include "engine/motion/CharacterMotor.h"

#include "engine/motion/Motion.h"
#include "engine/motion/Obstacles.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Space.h"
#include "engine/program/Log.h"

namespace {

constexpr float kHover = 0.002f;       // kept above the ground, so that no seam in it is felt
constexpr float kNearGround = 0.02f;   // as good as touching
constexpr float kWallNormal = 0.5f;    // what rises steeper is a wall
constexpr float kCornerNormal = 0.7f;  // a corner that the capsule hangs on with less is no ground
constexpr float kWeight = 60;          // for what it runs into

// What tweens and scripts move in the frame makes one frame's way in some steps and two in others.
constexpr float kEvening = 0.2f;

MotionController g_stayPut;

Probe CapsuleAt(Vec3 position, Quat rotation, const CapsuleCollider& capsule, float radius, float height, Vec3 centre) {
  const Vec3 scale = glm::abs(capsule.transform().Scale());
  radius *= std::max(scale.x, scale.z);
  const Vec3 middle = position + rotation * (centre * scale);
  const Vec3 reach = rotation * Vec3(0, std::max(height * scale.y * 0.5f - radius, 0.0f), 0);
  return {middle - reach, middle + reach, radius};
}

// Nobody stands on another's head, whose sides would turn his speed upwards.
bool CarriesOthers(const Obstacles::Hit& hit) { return !hit.placed->walks; }

// On an edge the capsule leans on a corner; what counts is the surface behind it, whosever that is.
Vec3 SurfaceNormal(Obstacles& around, const Obstacles::Hit& hit, Vec3 up) {
  const Vec3 inwards = -ProjectOnPlane(hit.normal, up);
  if (SquaredLength(inwards) < 1e-4f) return hit.normal;
  const Vec3 above = hit.point + Normalized(inwards) * 0.02f + up * 0.05f;
  const auto behind = around.Sweep(Probe::Ball(above, 0), up * -0.1f);
  return behind && behind->share > 0 ? behind->normal : hit.normal;
}

}  // namespace

// --- Life ---

void CharacterMotor::Wake() { Capsule(); }

void CharacterMotor::TurnedOn() {
  m_extraMove = kZero;  // nobody could push it meanwhile
  m_place.Start(transform());
  Motion::Join(*this);
}

void CharacterMotor::TurnedOff() {
  Motion::Leave(*this);
  m_place.Stop();
  m_ground = {};  // it may come back anywhere
  m_groundVelocity = kZero;
  m_ungrounded = 0;
}

MotionController& CharacterMotor::Controller() const { return m_controller ? *m_controller : g_stayPut; }

// --- Place and capsule ---

Vec3 CharacterMotor::Position() const { return m_place.Started() ? m_place.position : transform().Position(); }
Quat CharacterMotor::Rotation() const { return m_place.Started() ? m_place.rotation : transform().Rotation(); }

void CharacterMotor::Place(Vec3 position, Quat rotation, Drawn drawn) {
  if (!m_place.Started()) {
    transform().Place(position, rotation);
    return;
  }
  m_place.position = position;
  m_place.rotation = glm::normalize(rotation);
  if (drawn == Drawn::AtOnce) m_place.Jump();
}

CapsuleCollider& CharacterMotor::Capsule() {
  if (!m_capsule) m_capsule = object().GetOrAdd<CapsuleCollider>();
  return *m_capsule;
}

void CharacterMotor::SetCapsule(float radius, float height, float centreHeight) {
  Capsule().SetCapsule(radius, height, {0, centreHeight, 0});
}

Vec3 CharacterMotor::ToTop() {
  const CapsuleCollider& capsule = Capsule();
  return Rotation() * (transform().Scale() * (capsule.Centre() + kUp * capsule.Height() * 0.5f));
}

Probe CharacterMotor::Figure() const {
  return CapsuleAt(m_place.position, m_place.rotation, *m_capsule, m_capsule->Radius(), m_capsule->Height(),
                   m_capsule->Centre());
}

bool CharacterMotor::HasRoomFor(float radius, float height, float centreHeight) {
  static Obstacles around;
  around.Begin([this](Placed& placed) { return Counts(placed); });
  const Probe body = CapsuleAt(Position(), Rotation(), Capsule(), radius, height, {0, centreHeight, 0});
  return around.WayOut(body.Moved(Up() * kHover)) == kZero;
}

// --- A step ---

void CharacterMotor::Step(Obstacles& around, float dt) {
  if (!m_capsule) Capsule();
  if (Placed* own = m_capsule->placed()) own->walks = own->mobile = true;
  around.Begin([this](Placed& placed) { return Counts(placed); });

  m_place.TakeOver();
  Controller().BeforeMotion(dt);
  RideAlong(around, dt);
  GetOutOfTheWay(around);
  FindGround(around, dt);
  Controller().AfterGrounding(dt);
  Controller().UpdateRotation(m_place.rotation, dt);
  m_place.rotation = glm::normalize(m_place.rotation);
  Controller().UpdateVelocity(m_velocity, dt);
  if (!std::isfinite(SquaredLength(m_velocity))) {
    Log::Error("'{}' was given a velocity that is no number", object().Name());
    m_velocity = kZero;
  }
  m_walled = false;
  Travel(around, m_velocity * dt + std::exchange(m_extraMove, kZero));
  Controller().AfterMotion(dt);

  if (!m_place.Started()) return;  // a callback has switched it off
  const Placed* ground = m_ground.stable && m_ground.collider ? m_ground.collider->placed() : nullptr;
  m_place.Stepped(ground && ground->mobile && !ground->walks ? &ground->object->transform() : nullptr);
  if (m_capsule && m_capsule->placed()) Space::LookAt(*m_capsule->placed());
}

bool CharacterMotor::Counts(const Placed& placed) const {
  return Physics::CanTouch(object().layer(), placed.layer) && Ref(*placed.collider) &&
         !placed.object->IsUnder(object()) && Controller().CollidesWith(*placed.collider);
}

bool CharacterMotor::IsStable(Vec3 normal) const { return Angle(normal, Up()) <= MaxStableSlopeAngle + 0.01f; }

Vec3 CharacterMotor::AlongSurface(Vec3 direction, Vec3 normal) const {
  return Normalized(cross(normal, cross(direction, Up())));
}

// --- Moved by others ---

void CharacterMotor::RideAlong(Obstacles& around, float dt) {
  if (!m_ground.stable) return;
  const bool hasJumped = m_ungrounded > 0;
  const Placed* ride = m_ground.collider ? m_ground.collider->placed() : nullptr;
  const Vec3 toGround = Up() * -MaxStepHeight - (hasJumped ? m_velocity * dt : kZero);
  if (!ride || !ride->mobile || !ride->swept.Touches(Figure().Moved(toGround).GetBounds())) {  // or was put elsewhere
    m_groundVelocity = kZero;
    return;
  }
  if (hasJumped) return;
  const Vec3 way = ride->Carry(m_place.position) - m_place.position;
  m_groundVelocity = Lerp(m_groundVelocity, way / dt, kEvening);
  if (!ride->moved) return;
  const Vec3 up = Up(), forward = Forward();
  const float turn = SignedAngle(forward, ProjectOnPlane(ride->CarryDirection(forward), up), up);
  m_place.rotation = AngleAxis(turn, up) * m_place.rotation;
  Slide(around, way, ride);
}

void CharacterMotor::GetOutOfTheWay(Obstacles& around) {
  static std::vector<Ref<Collider>> overlapping;
  overlapping.clear();
  const Placed* ride = m_ground.stable && m_ground.collider ? m_ground.collider->placed() : nullptr;
  for (const Placed* solid : Space::Moved()) {
    if (solid == ride || !solid->swept.Touches(Figure().GetBounds()) || !Counts(*solid)) continue;
    // Seen from the solid, the character comes from where it would be had it moved along.
    const Vec3 along = solid->Carry(m_place.position) - m_place.position;
    float share = 1;
    Gap at;
    if (!solid->shape.Stops(Figure().Moved(along), -along, share, at)) continue;
    Slide(around, ProjectOn(along * (1 - share), at.normal), solid);
    overlapping.emplace_back(*solid->collider);
  }
  Slide(around, around.WayOut(Figure(), &overlapping));
  for (std::size_t i = 0; i < overlapping.size(); ++i)
    if (Collider* collider = overlapping[i].Get()) Controller().Overlapped(*collider);
}

// Plain sliding, which nobody hears of.
void CharacterMotor::Slide(Obstacles& around, Vec3 motion, const Placed* without) {
  for (int turn = 0; turn < 3 && SquaredLength(motion) > 1e-12f; ++turn) {
    const auto hit = around.Sweep(Figure(), motion, without);
    const float share = hit ? hit->share : 1;
    m_place.position += motion * share;
    if (!hit) return;
    motion = ProjectOnPlane(motion * (1 - share), hit->normal);
  }
}

// --- Ground ---

void CharacterMotor::FindGround(Obstacles& around, float dt) {
  const GroundReport before = std::exchange(m_ground, {});
  if (m_ungrounded > 0)
    m_ungrounded = m_ungrounded < dt * 1.5f ? 0 : m_ungrounded - dt;
  else
    ProbeGround(around, before.stable && m_holdsGround ? MaxStepHeight : kNearGround, dt);
  if (!m_ground.stable) m_velocity += std::exchange(m_groundVelocity, kZero);  // it takes a platform's speed along
  // A fall ends here, also one that is just about to touch the ground: it mustn't turn into speed along it.
  if (m_ground.stable && !before.stable) m_velocity -= Up() * std::min(dot(m_velocity, Up()), 0.0f);
  if (m_ground.stable != before.stable) OnGroundedChanged.Raise(m_ground.stable);
}

void CharacterMotor::ProbeGround(Obstacles& around, float depth, float dt) {
  const Vec3 up = Up();
  const auto hit = around.Sweep(Figure(), -up * depth);
  if (!hit) return;
  const float distance = hit->share * depth;
  // Looks where its middle will be after this step.
  const Vec3 ahead = m_place.position + ProjectOnPlane(m_velocity, up) * dt;
  const bool onLedge = !around.Sweep(Probe::Ball(ahead + up * MaxStepHeight, 0.1f), -up * (2 * MaxStepHeight));

  MotorHit ground{*hit->placed->collider, SurfaceNormal(around, *hit, up), hit->point, false};
  const bool slipsOff = onLedge && dot(hit->normal, up) < kCornerNormal && dot(m_velocity, hit->normal) >= 0 &&
                        !Near(ground.normal, hit->normal);
  ground.stable = CarriesOthers(*hit) && IsStable(ground.normal) && !slipsOff;
  Controller().JudgeHit(ground);
  if (!ground.stable && distance > kNearGround) return;
  m_ground = {true, ground.stable, ground.stable && onLedge, ground.normal, ground.collider};
  constexpr float kBalanced = 0.999f;
  if (!CarriesOthers(*hit) && dot(hit->normal, up) > kBalanced) m_extraMove += Forward() * kNearGround;
  if (ground.stable && m_holdsGround) {
    if (distance > kHover)
      m_place.position -= up * (distance - kHover);
    else
      Slide(around, up * (kHover - distance));  // there may be a ceiling
  }
  Controller().GroundHit(ground);
}

// --- Moving ---

void CharacterMotor::Travel(Obstacles& around, Vec3 motion) {
  Vec3 lastNormal{0};
  for (int turn = 0; turn < 6 && SquaredLength(motion) > 1e-12f; ++turn) {
    const auto hit = around.Sweep(Figure(), motion);
    if (!hit) {
      m_place.position += motion;
      return;
    }
    m_place.position += motion * hit->share;
    motion *= 1 - hit->share;

    MotorHit met{*hit->placed->collider, hit->normal, hit->point, CarriesOthers(*hit) && IsStable(hit->normal)};
    const Vec3 position = m_place.position;
    const bool moves = hit->placed->simulated != nullptr;  // the callbacks may switch it off
    Controller().JudgeHit(met);
    Controller().MovementHit(met);
    if (m_place.position != position || !m_place.Started()) return;  // put elsewhere

    if (moves) Shove(met);
    if (!met.stable && m_ground.stable && m_ungrounded <= 0 && ClimbStep(around, motion)) continue;
    m_walled |= hit->normal.y <= kWallNormal;
    LoseSpeed(met);
    const Vec3 before = motion;
    motion = Deflected(motion, met);
    if (dot(motion, lastNormal) < 0) {  // a corner: on along its edge, if at all
      const Vec3 edge = Normalized(cross(lastNormal, hit->normal));
      motion = m_ground.stable ? kZero : edge * dot(before, edge);
    }
    lastNormal = hit->normal;
  }
}

Vec3 CharacterMotor::Deflected(Vec3 motion, const MotorHit& hit) const {
  const Vec3 up = Up();
  if (m_ground.stable && m_ungrounded <= 0) {
    if (hit.stable) return AlongSurface(motion, hit.normal) * Length(motion);
    // Nothing steep lifts it off the ground, or presses it in.
    const Vec3 wall = Normalized(ProjectOnPlane(hit.normal, m_ground.normal));
    return ProjectOnPlane(motion, wall == kZero ? hit.normal : wall);
  }
  if (!hit.stable && dot(hit.normal, up) > 0) {  // running against a steep slope doesn't lead up there either
    const Vec3 wall = Normalized(ProjectOnPlane(hit.normal, up));
    motion -= wall * std::min(dot(motion, wall), 0.0f);
  }
  return dot(motion, hit.normal) < 0 ? ProjectOnPlane(motion, hit.normal) : motion;
}

// A floor ends a fall and a ceiling ends a jump. What drives it against a wall stays: its controller asked for it.
void CharacterMotor::LoseSpeed(const MotorHit& hit) {
  const Vec3 up = Up();
  const float slope = dot(hit.normal, up);
  if (std::abs(slope) < 0.01f || dot(m_velocity, hit.normal) >= 0) return;
  if (hit.stable) {
    m_velocity -= up * std::min(dot(m_velocity, up), 0.0f);
    return;
  }
  const Vec3 wall = Normalized(ProjectOnPlane(hit.normal, up));
  const Vec3 against = wall * std::min(dot(m_velocity, wall), 0.0f);
  m_velocity -= against;
  if (dot(m_velocity, hit.normal) < 0) m_velocity = ProjectOnPlane(m_velocity, hit.normal);
  m_velocity += against;
}

void CharacterMotor::Shove(const MotorHit& hit) const {
  auto* body = hit.collider.object().FindInParents<Body>();
  if (!body || hit.normal.y > kWallNormal) return;
  const float closing = dot(body->Velocity() - m_velocity, hit.normal);
  if (closing > 0) body->Push(-hit.normal * closing * body->m_mass * kWeight / (body->m_mass + kWeight));
}

// Up, on and down again; it counts if that ends on something to stand on. Who is fast comes down on the edge of a step
// further up, too high to reach from here: less of the way leads onto the next one.
bool CharacterMotor::ClimbStep(Obstacles& around, Vec3& motion) {
  constexpr float kNarrowest = 0.1f;  // of the steps that are looked for
  const Vec3 up = Up();
  const Probe body = Figure();
  const auto swept = [&](Vec3 offset, Vec3 way) {
    const auto hit = around.Sweep(body.Moved(offset), way);
    return offset + way * (hit ? hit->share : 1);
  };
  Vec3 on = ProjectOnPlane(motion, up);
  float length = Length(on);
  if (length < 1e-4f) return false;
  const Vec3 raised = swept(kZero, up * MaxStepHeight);
  do {
    const Vec3 over = swept(raised, on);
    if (dot(over - raised, on) < 0.1f * length * length) return false;
    const float height = dot(over, up);
    const auto step = around.Sweep(body.Moved(over), -up * height);
    if (!step || !CarriesOthers(*step) || !IsStable(SurfaceNormal(around, *step, up))) return false;
    if (dot(step->point - m_place.position, up) <= MaxStepHeight) {
      m_place.position += over - up * (height * step->share - kHover);
      motion -= over - raised;
      return true;
    }
    on *= 0.5f;
    length *= 0.5f;
  } while (length > kNarrowest);
  return false;
}
