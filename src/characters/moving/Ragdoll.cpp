/*
 * Turns a character into loose bodies and back. GoLimp switches the motor and the animator off and
 * builds a body for each limb it finds in the figure, all joined to the hips. While they exist,
 * Frame lets the character and its figure follow them. GetUp hands control back to motor and
 * animator, notes the pose and destroys the bodies, and LateFrame then blends from that pose into
 * the animation. Whether m_limbs is empty decides which of the two halves runs.
 */
#include "characters/moving/Ragdoll.h"

#include "characters/Layers.h"
#include "engine/animation/Animator.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"

namespace {

// All other parts of the figure ride on these.
constexpr struct {
  // The hips have to stay the first entry: GoLimp gives up without them, joins the others to the
  // front limb, and Follow and GetUp read the character's place from it.
  NameId part;
  float radius, height;
  Vec3 centre;
  float mass;
} kLimbs[] = {{"hips", 0.2f, 0.55f, {0, 0.15f, 0}, 0.6f},        {"head", 0.34f, 0.68f, {0, 0.33f, 0}, 0.5f},
              {"left arm", 0.075f, 0.4f, {0, -0.16f, 0}, 0.15f}, {"right arm", 0.075f, 0.4f, {0, -0.16f, 0}, 0.15f},
              {"left leg", 0.09f, 0.5f, {0, -0.2f, 0}, 0.25f},   {"right leg", 0.09f, 0.5f, {0, -0.2f, 0}, 0.25f}};
constexpr float kLyingHipHeight = 0.2f;
constexpr float kGetUpSeconds = 0.3f;

// The way in which somebody who lies like this sits or pushes himself up.
Quat FacingUp(const Transform& hips) {
  // The flattened up axis is shorter than 0.5 while the hips lean less than 30 degrees from
  // upright; then their own forward serves. Somebody on his back ends up facing his feet, somebody
  // on his belly the way his head points.
  const Vec3 along = Flat(hips.Up());
  if (Length(along) < 0.5f) return LookRotation(Flat(hips.Forward()));
  return LookRotation(hips.Forward().y > 0 ? -along : along);
}

}  // namespace

void Ragdoll::Wake() {
  for (const Layer layer : {object().layer(), kCharacterLayer, kLimbLayer}) Physics::NeverTouch(kLimbLayer, layer);
}

void Ragdoll::GoLimp(Vec3 velocity) {
  // This comes before the check for Limp, so that a second call throws the limbs that are there
  // and builds no new ones.
  for (const Limb& limb : m_limbs) limb.body->SetVelocity(velocity);
  const auto* figure = object().FindBelow<Figure>();
  if (Limp() || !figure || !figure->FindPart(kLimbs[0].part)) return;  // what has no hips can't lie down
  auto& motor = Get<CharacterMotor>();
  motor.Enable(false);
  motor.SetBaseVelocity(kZero);
  motor.Capsule().SetTrigger();  // it notices what it falls into, and stops nobody
  AnimatorRef(figure->Find<Animator>()).Enable(false);

  const Building building;
  for (const auto& limb : kLimbs) {
    Object* part = figure->FindPart(limb.part);
    if (!part) continue;
    Object& bone = AddObject("Limb", {.at = part->Position(), .scale = part->transform().Scale()});
    bone.transform().SetRotation(part->transform().Rotation());
    bone.SetLayer(kLimbLayer);
    auto& shape = bone.With<CapsuleCollider>();
    shape.SetCapsule(limb.radius, limb.height, limb.centre);
    auto& body = bone.With<Body>();
    body.m_mass = limb.mass;
    body.m_noticed = false;  // areas hear of the capsule
    body.m_friction = 0.8f;
    body.SetVelocity(velocity);
    // The list is still empty while the hips are made, so they get no joint, and each later limb
    // hangs on them.
    if (Limp()) bone.With<Joint>().Connect(*m_limbs.front().body);
    m_limbs.push_back({body, part->transform()});
  }
  m_shownAt = Position();
  // Starting from the true height of the hips keeps the character from jumping when Follow first
  // places it.
  m_hipHeight = m_limbs.front().part->Position().y - m_shownAt.y;
}

void Ragdoll::Frame() {
  if (!Limp()) return;
  // Follow notes where it put the character, so a greater distance means that something else moved
  // it.
  if (Distance(Position(), m_shownAt) > 0.01f) TakeAlong();
  // The height sinks by 1 metre a second: from 0.9 to 0.2 takes 0.7 seconds.
  const float height = std::exchange(m_hipHeight, MoveTowards(m_hipHeight, kLyingHipHeight, Time::Delta()));
  uint32_t version = 0;
  for (const Limb& limb : m_limbs) version += limb.body->transform().Version();
  if (std::exchange(m_version, version) != version || m_hipHeight != height) Follow();  // else it lies still
}

// Somebody has put the character elsewhere.
void Ragdoll::TakeAlong() {
  const Vec3 way = Position() - m_shownAt;
  for (const Limb& limb : m_limbs) {
    limb.body->transform().Move(way);
    limb.body->SetVelocity(kZero);
  }
}

// The character moves first, as that carries its figure along, and then the hips are put exactly
// on their body. Other parts only take over the rotation, so the figure keeps its proportions even
// if the bodies drift apart.
void Ragdoll::Follow() {
  const Vec3 hips = m_limbs.front().body->Position();
  transform().SetPosition(hips - kUp * m_hipHeight);
  m_shownAt = Position();
  if (m_limbs.front().part) m_limbs.front().part->SetPosition(hips);
  for (const Limb& limb : m_limbs)
    if (limb.part) limb.part->SetRotation(limb.body->transform().Rotation());
}

void Ragdoll::GetUp() {
  if (!Limp()) return;
  const Body& hips = *m_limbs.front().body;
  // Copied before the motor turns the character, which turns the figure too; the hips are put back
  // with these before the pose is noted.
  const Vec3 at = hips.Position();
  const Quat turned = hips.transform().Rotation();

  auto& motor = Get<CharacterMotor>();
  motor.Capsule().SetTrigger(false);
  motor.Enable();
  motor.ForceUnground(Time::kStep);  // from here it lands, if only from where it lay
  const LayerMask ground = LayerMask::All().Without(kLimbLayer).Without(object().layer());
  // With nothing within 0.6 metres below the hips it keeps their speed. Otherwise the zero from
  // GoLimp stays.
  if (!Physics::Raycast(at, -kUp, 0.6f, ground)) motor.SetBaseVelocity(hips.Velocity());
  motor.SetRotation(FacingUp(hips.transform()));
  if (m_limbs.front().part) m_limbs.front().part->Place(at, turned);

  m_pose.clear();
  for (const Limb& limb : m_limbs)
    if (limb.part) m_pose.push_back({limb.part, limb.part->LocalPosition(), limb.part->LocalRotation()});
  m_risen = 0;
  if (auto* animator = object().FindBelow<Animator>(Search::All)) animator->Enable();
  // Last, because the hips and the loop above still use the limbs.
  LoseLimbs();
}

// Eases from how it lay to how it is animated now.
void Ragdoll::LateFrame() {
  if (m_pose.empty()) return;
  m_risen += Time::Delta() / kGetUpSeconds;
  // Slow at both ends: after 0.075 of the 0.3 seconds the share is about 0.16, after 0.15 it is
  // 0.5. Once it has risen, or has gone limp again, the pose is cleared and the loop has nothing
  // to do.
  const float share = m_risen * m_risen * (3 - 2 * m_risen);
  if (Limp() || m_risen >= 1) m_pose.clear();
  for (const Lay& lay : m_pose) {
    if (!lay.part) continue;
    lay.part->SetLocalPosition(Lerp(lay.at, lay.part->LocalPosition(), share));
    lay.part->SetLocalRotation(Slerp(lay.turned, lay.part->LocalRotation(), share));
  }
}

void Ragdoll::LoseLimbs() {
  for (const Limb& limb : m_limbs)
    if (limb.body) limb.body->object().Destroy();
  m_limbs.clear();
}

void Ragdoll::TurnedOff() {
  if (Ref(object()))
    GetUp();
  else  // destroyed: there is nobody left to get up
    LoseLimbs();
}
